using Clientproto;
using LocalServer;
using Task = System.Threading.Tasks.Task;

namespace Tests.Server;

public class StorageTests : ServerTest
{
    /// <summary>What a kill, a bad disk or a hand can do to the last two saves, the save that must be loaded, and what the player is told.</summary>
    public static TheoryData<string, int, SaveDamage> Mishaps =>
        new()
        {
            { "nothing", 2, SaveDamage.None },
            { "half of the next file", 2, SaveDamage.None },
            { "killed between two renames", 2, SaveDamage.None },
            { "last file empty", 1, SaveDamage.LastUpload },
            { "last file cut off", 1, SaveDamage.LastUpload },
            { "one bit turned", 1, SaveDamage.LastUpload },
            { "older copies beside it", 2, SaveDamage.None },
            { "damaged copy beside it", 2, SaveDamage.None },
            { "only a copy left", 2, SaveDamage.None },
            { "both files damaged, an old copy left", 1, SaveDamage.LastUpload },
        };

    [Theory]
    [MemberData(nameof(Mishaps))]
    public async Task The_last_whole_state_is_used(string mishap, int expected, SaveDamage damage)
    {
        await UploadAsync(Board(1));
        await UploadAsync(Board(2));
        await RestartAsync(folder =>
        {
            string last = Assert.Single(folder.GetFiles("*.player")).FullName,
                previous = Path.ChangeExtension(last, ".previous"),
                copy = last.Replace(".player", " (1).player"); // by hand, or by a program that keeps folders in step
            byte[] content = File.ReadAllBytes(last);
            switch (mishap)
            {
                case "half of the next file":
                    File.WriteAllBytes(last + ".next", content[..(content.Length / 2)]);
                    break;
                case "killed between two renames":
                    File.Move(last, previous, overwrite: true);
                    break;
                case "last file empty":
                    File.WriteAllBytes(last, []);
                    break;
                case "last file cut off":
                    File.WriteAllBytes(last, content[..^1]);
                    break;
                case "one bit turned":
                    content[^9] ^= 1;
                    File.WriteAllBytes(last, content);
                    break;
                case "older copies beside it":
                    for (int number = 1; number < 9; number++)
                        File.Copy(previous, copy.Replace("1)", $"{number})"));
                    break;
                case "damaged copy beside it":
                    File.WriteAllBytes(copy, content[..^1]);
                    break;
                case "only a copy left":
                    File.Move(last, copy);
                    File.Delete(previous);
                    break;
                case "both files damaged, an old copy left":
                    File.Copy(previous, copy);
                    File.WriteAllBytes(last, []);
                    File.WriteAllBytes(previous, []);
                    break;
            }
        });
        Assert.Equal(expected, (await EnterAsync()).Gold);
        Assert.Equal(damage, Server.KeepIslandOf("another machine", "another device"));

        await UploadAsync(Board(3));
        await RestartAsync();
        Assert.Equal(3, (await EnterAsync()).Gold);
    }

    [Fact]
    public async Task A_thousand_uploads_lose_nothing()
    {
        for (int round = 1; round <= 1000; round++)
        {
            var state = Board(round);
            await UploadAsync(state);
            if (round % 100 == 0)
            {
                await RestartAsync();
            }
            var entry = await EnterAsync();
            Assert.Equal(round, entry.Gold);
            Assert.Equal(state.Scene.ItemList, entry.Scene.ItemList);
        }
    }

    [Theory]
    [InlineData(false, SaveDamage.None)]
    [InlineData(true, SaveDamage.LastUpload)]
    public async Task A_damaged_backup_beside_the_island_is_no_loss(bool isIslandDamaged, SaveDamage damage)
    {
        await UploadAsync(Board(1));
        await RestartAsync(folder =>
        {
            if (isIslandDamaged)
                File.WriteAllBytes(Assert.Single(folder.GetFiles("*.player")).FullName, []);
            File.WriteAllBytes(Path.Combine(folder.FullName, "2026-12-01.player"), [1, 2, 3]);
        });
        Assert.Equal(damage, Server.KeepIslandOf("machine-1", "another device"));
    }

    [Fact]
    public async Task A_killed_process_loses_no_accepted_upload()
    {
        var random = new Random(7);
        var folder = Directory.CreateTempSubdirectory();
        int accepted = 0;
        for (int round = 0; round < 8; round++)
        {
            using var process = ServerProcess.Start(folder.FullName);
            using var client = new TestClient((await process.StandardOutput.ReadLineAsync())!);
            await client.LogInAsync();
            var entry = await client.AskAsync<S2C_EnterScene>(ID.EnterScene, new C2S_EnterScene { SceneId = 1 });
            if (round > 0)
            {
                // The interrupted upload is stored either completely or not at all.
                Assert.InRange(entry.Gold, accepted, accepted + 1);
                Assert.Equal(Board(entry.Gold).Scene.ItemList, entry.Scene.ItemList);
            }
            accepted = entry.Gold;
            await Upload(); // on a busy machine the kill might come before the first

            var kill = Task.Delay(random.Next(20, 60)).ContinueWith(_ => process.Kill());
            try
            {
                while (true)
                    await Upload();
            }
            catch (HttpRequestException)
            {
                await kill;
                await process.WaitForExitAsync();
            }

            async Task Upload()
            {
                await client.AskAsync<S2C_SetData>(ID.SetData, new C2S_SetData { SetData = Board(accepted + 1) });
                accepted++;
            }
        }
        folder.Delete(recursive: true);
    }

    /// <summary>Builds a state as large as a full board, in which every item depends on the number.</summary>
    private static SetData Board(int number)
    {
        var scene = new Scene { SceneId = 1 };
        for (int i = 0; i < 400; i++)
        {
            scene.ItemList.Add(
                new Item
                {
                    Index = (ulong)(i + 1),
                    Id = 1101001 + (number + i) % 9,
                    PosList = { $"{i % 20}_{i / 20}" },
                    Tree = new ItemTree { LastCollectTime = number },
                    MineResource = new ItemMineResource(),
                    Building = new ItemBuilding { Status = EmBuildingStatus.BuildingStatusNormal },
                }
            );
        }
        return new SetData
        {
            Scene = scene,
            Gold = number,
            MessageID = 10000 + (ulong)number,
        };
    }
}
