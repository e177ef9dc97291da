using System.Net.Http.Json;
using Clientproto;
using LocalServer;
using Task = System.Threading.Tasks.Task;

namespace Tests.Server;

public class LoginTests : ServerTest
{
    /// <summary>Without any one of these the client stops at the first entry, or nothing can be built.</summary>
    [Fact]
    public async Task A_new_player_can_play()
    {
        var entry = await EnterAsync();

        Assert.Equal((200, 20, 0ul), (entry.Gold, entry.Diamond, entry.ItemIndex));
        Assert.True(entry.RedPointMap[(int)RedPointType.RedPointMail].HasRedPoint);
        var island = entry.Scene;
        Assert.Equal((1, 1), (island.SceneId, island.Level));
        Assert.Equal(new Worker { Id = 1 }, Assert.Single(island.WorkerList));
        Assert.Equal(1, island.WorkerIndex);
        Assert.Empty(island.AreaList);
        Assert.True(island.ActionShop.HighActionFreeFlag);
        Assert.All(new object?[] { island.Sprite, island.ShopData, island.MainTask, island.DayTask, island.GameTaskData }, Assert.NotNull);

        var second = await VisitAsync(2);
        Assert.Equal((2, 1, 1), (second.SceneId, second.Level, second.WorkerList.Count));
        Assert.False(second.ActionShop.HighActionFreeFlag);
    }

    [Fact]
    public async Task A_machine_keeps_its_player()
    {
        var first = await Client.LogInAsync("another");
        Assert.False(first.HasReg);
        Assert.NotEqual(0ul, first.RandomSeed);
        Assert.Equal(-5, first.ZoneInfo);

        await RestartAsync();
        var second = await Client.LogInAsync("another");
        Assert.True(second.HasReg);
        Assert.Equal(first.Uid, second.Uid);
        Assert.NotEqual(first.Session, second.Session);
    }

    [Fact]
    public async Task A_platform_account_opens_the_player_it_was_bound_to()
    {
        var binding = new C2S_BindPT
        {
            Pt = "quick",
            PtUid = "7",
            Token = "token-7",
        };
        await Client.AskAsync<S2C_BindPT>(ID.BindPt, binding);
        string owner = Client.Uid;

        await Client.LogInAsync("another");
        await AssertRefusedAsync(1, ID.BindPt, binding);
        var login = await Client.AskAsync<S2C_Login>(
            ID.Login,
            new C2S_Login
            {
                Pt = "quick",
                PtUid = "7",
                PtSession = "token-7",
            }
        );
        Assert.Equal(owner, login.Uid);
    }

    [Fact]
    public async Task Only_the_last_session_counts()
    {
        var old = (Client.Uid, Client.Session);
        await Client.LogInAsync();
        var valid = (Client.Uid, Client.Session);
        await Client.LogInAsync("another");
        var other = (Client.Uid, Client.Session);

        foreach (var (uid, session) in new[] { old, ("", ""), (valid.Uid, other.Session), (valid.Uid, "") })
        {
            (Client.Uid, Client.Session) = (uid, session);
            var answer = await Client.SendAsync(ID.EnterScene, new C2S_EnterScene());
            Assert.Equal((23003, Clock.Now), (answer.Ret, answer.ServerTime));
        }
        (Client.Uid, Client.Session) = valid;
        await EnterAsync();
    }

    [Fact]
    public async Task A_deleted_player_is_gone()
    {
        string uid = Client.Uid;
        await UploadAsync(new SetData { Scene = new Scene { SceneId = 1 } });
        File.Copy(Path.Combine(Options.DataFolder, uid + ".player"), Path.Combine(Options.DataFolder, uid + " - Copy.player"));
        await AssertRefusedAsync(1, ID.Delete, new C2S_Delete { Uid = "1" });
        await Client.AskAsync<S2C_Delete>(ID.Delete, new C2S_Delete { Uid = uid });

        await AssertRefusedAsync(23003, ID.SetData, new C2S_SetData());
        Assert.NotEqual(uid, (await Client.LogInAsync()).Uid);
    }

    [Fact]
    public async Task Names_and_heads_are_kept()
    {
        foreach (string name in new[] { "", "   ", "thirteen long" })
        {
            await AssertRefusedAsync(30001, ID.UserSetName, new C2S_SetUserName { Name = name });
        }
        await Client.AskAsync<S2C_SetUserName>(ID.UserSetName, new C2S_SetUserName { Name = "twelve units" });
        await Client.AskAsync<S2C_SetUserHead>(ID.UserSetHead, new C2S_SetUserHead { Id = 7 });

        await RestartAsync();
        var login = await Client.LogInAsync();
        Assert.Equal(("twelve units", 7), (login.Name, login.Head));
    }

    [Fact]
    public async Task Any_client_is_new_enough_by_default()
    {
        using var http = new HttpClient();
        var version = await http.GetFromJsonAsync<Dictionary<string, string>>(Server.Address + "/clientversion?os=3&version=1.0.0");
        Assert.Equal("0.0.0", version!["engineVersion"]);
        string[] names = ["assetsVersion", "buildNumber", "cdnUrl", "downloadUrl", "engineVersion", "updateText", "updateTitle"];
        Assert.Equal(names, version.Keys.Order());
    }

    /// <summary>Two windows of the game would overwrite each other's progress.</summary>
    [Fact]
    public async Task A_folder_serves_one_server_at_a_time() =>
        await Assert.ThrowsAsync<FolderInUseException>(() => GameServer.StartAsync(Options));

    [Fact]
    public async Task Nothing_that_opens_an_account_is_logged_or_stored()
    {
        var binding = new C2S_BindPT
        {
            Pt = "quick",
            PtUid = "user-7",
            Token = "token-7",
            MachineId = "machine-1",
        };
        await Client.AskAsync<S2C_BindPT>(ID.BindPt, binding);
        await AssertRefusedAsync(1, ID.GmCmd, new C2S_GM());
        string[] secrets = ["machine-1", "user-7", "token-7", Client.Session];

        Assert.NotEmpty(Log);
        Assert.DoesNotContain(Log, line => secrets.Any(line.Contains));
        await RestartAsync(folder =>
            Assert.DoesNotContain(folder.GetFiles(), file => secrets.Any(File.ReadAllText(file.FullName).Contains))
        );
    }
}
