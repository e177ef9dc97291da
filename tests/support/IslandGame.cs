using System.Numerics;
using Game;
using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Engine.Views;
using Hotfix.Game.Common.EventContexts;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.States;
using Scene = Clientproto.Scene;
using Worker = Clientproto.Worker;

namespace Tests;

/// <summary>An island in the running game, without a window and without a server.</summary>
public sealed class IslandGame : IDisposable
{
    private const float Frame = 1 / 60f;
    private const int MostFrames = 1000;

    private static readonly EventIdDef[] _loading =
    [
        EventIdDef.LoadScenePriority10,
        EventIdDef.LoadScenePriority20,
        EventIdDef.LoadScenePriority30,
        EventIdDef.LoadScenePriority40,
        EventIdDef.LoadScenePriority50,
    ];

    /// <param name="arrange">Changes the island before anybody sees it.</param>
    public IslandGame(GameLoop loop, int sceneId = SceneDef.MainSceneId, Scene? saved = null, Action? arrange = null)
    {
        Loop = loop;
        GameApp.Instance().Initialize();
        Await(HotfixApp.Instance().Start());
        Load(saved ?? NewIsland(sceneId));
        HotfixApp.GetModule<SceneModule>().SetCurrentScene(sceneId);
        arrange?.Invoke();
        BoardStateContext island = sceneId == SceneDef.MainSceneId ? new HomeStateContext(sceneId) : new SceneStateContext(sceneId);
        var opening = View.CreateTopView(island.GetSceneType()!, CancellationToken.None, island.GetScenePath());
        Await(opening);
        Board = (BoardScene)opening.Result!;
        Board.OnEnterScene();
        GameEvents.Dispatch(EventIdDef.AfterEnterScene, sceneId);
    }

    public GameLoop Loop { get; }
    public BoardScene Board { get; }

    /// <summary>As the local server gives it to a new player.</summary>
    public static Scene NewIsland(int sceneId) =>
        new()
        {
            SceneId = sceneId,
            Level = 1,
            Action = 100,
            WorkerList = { new Worker { Id = 1 } },
            WorkerIndex = 1,
        };

    public void Seconds(double seconds)
    {
        for (double left = seconds; left > 1e-4; left -= Frame)
            Loop.Step(Frame);
    }

    /// <summary>Steps until it is done.</summary>
    public void Await(Task task)
    {
        for (int i = 0; !task.IsCompleted; i++)
        {
            if (i == MostFrames)
                throw new TimeoutException("It does not come to an end.");
            Loop.Step(Frame);
            Loop.Assets.FinishPictures(); // these frames are faster than any disk
        }
        task.GetAwaiter().GetResult();
    }

    /// <summary>Anywhere and from any height. The player cannot move the camera any more.</summary>
    public void LookAt(Vector2 place, float size)
    {
        Board.BoardMovement.Enabled = false;
        Board.BoardCamera.Transform.Position = new(place, 0);
        Board.BoardCamera.Size = size;
    }

    public void Dispose()
    {
        Board.Recycle();
        HotfixApp.Instance().Destroy();
        GameApp.Instance().Destroy();
    }

    private static void Load(Scene scene)
    {
        HotfixApp.Instance().GetEntityManager().CreateEntity<SceneEntity>(new SceneEntityContext(0, scene));
        foreach (var step in _loading)
            GameEvents.Dispatch(step, new LoadSceneContext(FirstLoad: true, EnterGame: true, scene));
    }
}
