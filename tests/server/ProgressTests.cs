using Clientproto;
using Google.Protobuf;
using Tests.Protocol;
using Task = System.Threading.Tasks.Task;

namespace Tests.Server;

public class ProgressTests : ServerTest
{
    private const int Open = 0;

    [Fact]
    public async Task Everything_uploaded_comes_back_after_a_restart()
    {
        var state = Filled.Message<SetData>();
        state.Scene.SceneId = 1;
        // The client leaves these to the server.
        (state.CurGuideId, state.HasRecvAward, state.HasRecvShareAward, state.ClubTaskData) = (0, false, false, null);
        (state.Scene.ActId, state.Scene.UnlockSpriteProduceMaintainMaterial) = (0, false);
        var reply = await UploadAsync(state);
        Assert.Empty(reply.SetData.ActDataList);

        await RestartAsync();
        var login = await Client.LogInAsync();
        var entry = await EnterAsync();

        var returned = Fields(login).Concat(Fields(entry)).ToDictionary();
        var sent = Fields(state).Where(field => returned.ContainsKey(field.Key)).ToList();
        Assert.Equal(22, sent.Count);
        Assert.All(sent, field => Assert.Equal(field.Value, returned[field.Key]));

        static IEnumerable<KeyValuePair<string, object?>> Fields(IMessage message) =>
            message
                .Descriptor.Fields.InDeclarationOrder()
                .Select(field => KeyValuePair.Create(field.Name, (object?)field.Accessor.GetValue(message)));
    }

    [Fact]
    public async Task A_snapshot_that_was_overtaken_changes_nothing()
    {
        await UploadAsync(State(1, gold: 5, number: 10005));
        await UploadAsync(State(1, gold: 4, number: 10004));
        Assert.Equal(5, (await EnterAsync()).Gold);

        await Client.LogInAsync();
        await UploadAsync(State(1, gold: 6, number: 10001));
        Assert.Equal(6, (await EnterAsync()).Gold);
    }

    [Fact]
    public async Task An_upload_without_an_island_is_refused()
    {
        await UploadAsync(State(1, gold: 5));
        await AssertRefusedAsync(1, ID.SetData, new C2S_SetData());
        await AssertRefusedAsync(1, ID.SetData, new C2S_SetData { SetData = new SetData() });
        await AssertRefusedAsync(1, ID.SetData, new C2S_SetData { SetData = State(0, number: 10002) });
        Assert.Equal(5, (await EnterAsync()).Gold);
    }

    [Fact]
    public async Task Islands_are_kept_apart_but_share_what_belongs_to_the_whole_game()
    {
        var main = State(1);
        main.Scene.Level = 7;
        main.Scene.Materials[1] = 3;
        main.Scene.Handbook[1] = false;
        await UploadAsync(main);

        var second = State(2);
        second.Scene.Level = 2;
        second.Scene.AccUseAction = 90;
        second.Scene.Handbook[1] = true;
        second.Scene.MainTask = new MainTask
        {
            Tasks =
            {
                {
                    10001,
                    new Clientproto.Task { Id = 10001, Status = true }
                },
            },
        };
        second.Scene.DayTask = new DayTask { Day = 3 };
        second.Scene.GameTaskData = new GameTaskData { Day = 31 };
        second.Scene.AreaList.Add(new Area { Id = SpiritArea, State = Open });
        await UploadAsync(second);

        await RestartAsync();
        var island = (await EnterAsync()).Scene;
        Assert.Equal((7, 3, 90), (island.Level, island.Materials[1], island.AccUseAction));
        Assert.Equal(second.Scene.MainTask, island.MainTask);
        Assert.True(island.Handbook[1]); // a prize of the album that was taken on the second island
        Assert.Equal((3, 31), (island.DayTask.Day, island.GameTaskData.Day));
        Assert.True(island.UnlockSpriteProduceMaintainMaterial);
        Assert.Equal(2, (await VisitAsync(2)).Level);
    }

    [Fact]
    public async Task A_festival_island_begins_anew_with_each_festival()
    {
        await PlayAsync(activity: 63);
        Assert.Equal((63, 5), await FestivalIslandAsync());

        await RestartAsync();
        Assert.Equal((63, 5), await FestivalIslandAsync());

        Clock.Now += 7200;
        Assert.Equal((63, 5), await FestivalIslandAsync());
        await PlayAsync(activity: 64);
        Assert.Equal((64, 5), await FestivalIslandAsync());

        async Task PlayAsync(int activity)
        {
            var state = State(1);
            state.ActDataList.Add(new ActData { ActId = activity, OpenTime = Clock.Now });
            await UploadAsync(state);
            Assert.Equal((activity, 1), await FestivalIslandAsync());

            state.Scene = new Scene { SceneId = 4, Level = 5 };
            await UploadAsync(state);
        }

        async Task<(int, int)> FestivalIslandAsync()
        {
            var island = await VisitAsync(4);
            return (island.ActId, island.Level);
        }
    }

    [Fact]
    public async Task Activities_come_back_with_their_type_and_end()
    {
        var state = State(1);
        state.ActDataList.Add(
            new ActData
            {
                ActId = 61,
                OpenTime = 100,
                CommActData = new CommActData { CurProgress = 8 },
            }
        );
        await UploadAsync(state);

        var activity = Assert.Single((await EnterAsync()).ActDataList);
        Assert.Equal((1, 100, 3700, 8), (activity.ActType, activity.OpenTime, activity.EndTime, activity.CommActData.CurProgress));

        Clock.Now = 50; // a clock that is behind for once must not shorten the festival
        activity = Assert.Single((await EnterAsync()).ActDataList);
        Assert.Equal((100, 3700), (activity.OpenTime, activity.EndTime));
    }

    private static SetData State(int sceneId, int gold = 0, ulong number = 10001) =>
        new()
        {
            Scene = new Scene { SceneId = sceneId },
            Gold = gold,
            MessageID = number,
        };
}
