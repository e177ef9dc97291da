/*
 * Keeps the login, game and island data that events deliver in one ReceivedState, and builds a
 * SetData from it on request. The received data is the base, and each module that implements
 * ISavesState then writes its live values into it.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Puts the player's whole state together. It is not sent yet.</summary>
public sealed class PlayerDataUploadModule : ModuleBase
{
    private readonly ReceivedState _received = new();

    [Event(EventIdDef.UserLogin)]
    public void OnUserLogin(IEvent e) => _received.Login = e.GetContext() as S2C_Login ?? new();

    [Event(EventIdDef.EnterGame)]
    public void OnEnterGame(IEvent e) => _received.Game = ((EnterGameContext)e.GetContext()!).Data;

    [Event(EventIdDef.LoadScenePriority10)]
    public void OnLoadScene(IEvent e) => _received.AddIsland(((LoadSceneContext)e.GetContext()!).Data);

    /// <summary>Needs a current island.</summary>
    public SetData CollectClientFullData()
    {
        var state = _received.ToUpload(GetModule<SceneModule>().CurrentSceneId);
        // The modules come after ToUpload because they write into the object it returns, replacing
        // received values with present ones.
        foreach (var module in HotfixApp.Instance().GetModuleManager().GetModules<ISavesState>())
            module.Save(state);
        return state;
    }
}
