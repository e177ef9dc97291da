using Hotfix.Engine.State;
using Hotfix.Game.States;
using Hotfix.Game.UI.Shop;

namespace Hotfix;

/// <summary>The two entry points of the game logic. The shell may look them up by name.</summary>
public static class Program
{
    /// <summary>Returns at the first await; the start continues in later frames.</summary>
    public static void Start() => FailedStart.Watch(StartGame());

    public static void OnApplicationQuit() => HotfixApp.Instance().Destroy();

    private static async Task StartGame()
    {
        GameApp.Instance().ScreenChoice.Panels = new PanelChoice();
        await HotfixApp.Instance().Start();
        InitGameStates();
        HotfixApp.Instance().GetGameStateManager().ChangeState(GameStateName.LoginState);
    }

    private static void InitGameStates()
    {
        var states = HotfixApp.Instance().GetGameStateManager();
        states.AddState<LoginState>();
        states.AddState<HomeState>();
        states.AddState<SceneState>();
    }
}
