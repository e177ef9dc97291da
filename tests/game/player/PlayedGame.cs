using Clientproto;
using Game;
using Game.Constant;
using Game.Network;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using Hotfix.Game.Modules.Login;
using Ostrel.Core.Events;

namespace Tests.Game.Player;

/// <summary>The whole game on its real tables, signed in to a server. Disposing it is a kill: nothing is saved any more.</summary>
internal sealed class PlayedGame : IDisposable
{
    public const string MachineId = "machine-of-the-player";

    private readonly Backend _backend;
    private double _time;

    public PlayedGame(Backend backend)
    {
        _backend = backend;
        // What the game begins before its first frame would belong to the test, and have to end with it.
        Loop.Step();
        GameApp.Instance().Initialize();
        Assert.True(HotfixApp.Instance().Start().IsCompletedSuccessfully);
        Loop.Loop.Application.MayQuit = () => GameEvents.Dispatcher.DispatchVote((int)SysEventIdDef.GameWantsToQuit);
        LogIn();
    }

    public TestLoop Loop { get; } = new(content: true);
    public bool HasQuit => Loop.Loop.Application.HasQuit;
    public string Session { get; private set; } = "";

    public static PlayerModule Player => HotfixApp.GetModule<PlayerModule>();
    public static SceneModule Scene => HotfixApp.GetModule<SceneModule>();
    public static PlayerSyncModule Sync => HotfixApp.GetModule<PlayerSyncModule>();

    public static long Now => HotfixApp.Instance().GetNetworkManager().GetGameServerStamp();

    /// <summary>What an upload would hold now.</summary>
    public static SetData State => HotfixApp.GetModule<PlayerDataUploadModule>().CollectClientFullData();

    /// <summary>As the states of the game do it, without their screens.</summary>
    public void Visit(int sceneId)
    {
        if (Scene.GetScene(sceneId) == null)
            Assert.True(Wait(Scene.GetSceneInfo(sceneId)).Ok);
        Scene.SetCurrentScene(sceneId);
    }

    public static void Arrive() => GameEvents.Dispatch(EventIdDef.AfterEnterScene, Scene.CurrentSceneId);

    /// <summary>The game's clock and the server's go together.</summary>
    public void Step(double seconds)
    {
        Loop.Loop.Step((float)seconds);
        _time += seconds;
        for (; _time >= 1; _time--)
            _backend.Clock.Now++;
    }

    public void Seconds(double seconds)
    {
        for (; seconds > 0; seconds -= .05)
            Step(.05);
    }

    public void Tap(SceneObject button)
    {
        Loop.Input.Tap(TestScreen.MiddleOf(button.Rect!));
        Step(.01);
    }

    /// <summary>The network takes real time, and the game must not run ahead of it.</summary>
    public void StepUntil(Func<bool> condition, string what)
    {
        for (int i = 0; i < 10_000 && !condition(); i++)
        {
            Thread.Sleep(1);
            Step(.001);
        }
        Assert.True(condition(), what);
    }

    public T Wait<T>(Task<T> task)
    {
        StepUntil(() => task.IsCompleted, "It ends.");
        return task.GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        HotfixApp.Instance().Destroy();
        GameApp.Instance().Destroy();
        Loop.Dispose();
    }

    private static void SkipLessons(IEvent e)
    {
        if (e.GetContext() is Hotfix.Game.Common.EventContexts.EnterGameContext { Data.GuideIds: { Count: 0 } done })
            Hotfix.Common.Utils.GuideUtils.GetAllGroup().ForEach(lesson => done[lesson.GroupId] = true);
    }

    private void LogIn()
    {
        GameEvents.Dispatcher.AddEventListener(SkipLessons, (int)EventIdDef.EnterGame);
        GameEvents.Dispatcher.AddEventListener((IEvent e) => Session = ((S2C_Login)e.GetContext()!).Session, (int)EventIdDef.UserLogin);
        HotfixApp.Instance().GetNetworkManager().AddHttpPostService(_backend.Address + "/command", ServiceType.HttpPost, ServerType.Game);
        Assert.True(Wait(HotfixApp.GetModule<LoginModule>().GameServerGuestLogin(MachineId)).Ok);
        Assert.True(Wait(Scene.EnterScene(SceneDef.MainSceneId)).Ok);
        Scene.SetCurrentScene(SceneDef.MainSceneId);
    }
}
