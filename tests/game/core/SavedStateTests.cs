using Clientproto;
using Game.Constant;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Common.EventContexts;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Tests.Protocol;
using XlsxConvert.Auto.LevelConf;

namespace Tests.Game.Core;

public class SavedStateTests
{
    /// <summary>What only the client makes, or what nobody uses.</summary>
    private static readonly string[] _notKept =
        ["messageID", "version", "curGuideId", "actIdList", "dataChangeCheck", "hasRecvAward", "hasRecvShareAward", "clubTaskData", "gameTaskData", "scene"];

    [Fact]
    public void An_upload_holds_all_that_the_server_sent()
    {
        using var game = new TestGame(new TestContent().Table<LevelConf_Level_Record>(new LevelConf_Level_Record { Id = 1, Level = 1, Limit = 10 }));
        var login = Filled.Message<S2C_Login>();
        var entry = Filled.Message<S2C_EnterScene>();
        entry.Scene.SceneId = 1;
        GameEvents.Dispatch(EventIdDef.UserLogin, login);
        GameEvents.Dispatch(EventIdDef.EnterGame, new EnterGameContext(entry));
        GameEvents.Dispatch(EventIdDef.LoadScenePriority10, new LoadSceneContext(true, true, entry.Scene));
        HotfixApp.Instance().GetEntityManager().CreateEntity<SceneEntity>(new SceneEntityContext(0, entry.Scene));
        HotfixApp.GetModule<SceneModule>().SetCurrentScene(1);

        var upload = HotfixApp.GetModule<PlayerDataUploadModule>().CollectClientFullData();
        Assert.Equal(entry.Scene, upload.Scene);
        foreach (var field in SetData.Descriptor.Fields.InFieldNumberOrder().Where(field => !_notKept.Contains(field.Name)))
        {
            var source = S2C_EnterScene.Descriptor.FindFieldByName(field.Name)?.Accessor.GetValue(entry)
                ?? S2C_Login.Descriptor.FindFieldByName(field.Name).Accessor.GetValue(login);
            Assert.Equal((field.Name, source), (field.Name, field.Accessor.GetValue(upload)));
        }
    }

    [Fact]
    public void What_belongs_to_the_whole_game_travels_with_the_island_on_the_screen()
    {
        var state = new ReceivedState();
        var main = Filled.Message<Scene>(1);
        var other = Filled.Message<Scene>(2);
        (main.SceneId, other.SceneId) = (1, 2);
        state.AddIsland(main);
        state.AddIsland(other);
        var island = state.ToUpload(2).Scene;
        Assert.Equal((main.MainTask, main.AccUseAction, other.ItemList), (island.MainTask, island.AccUseAction, island.ItemList));
        Assert.NotEqual(main.MainTask, other.MainTask);
    }
}
