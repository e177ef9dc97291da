using Game;
using Game.Common;
using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Engine.Views;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Home;
using Ostrel.UI;

namespace Tests.Game.Home;

/// <summary>
/// An island of a new player with the screen over it, by the real tables and templates, on a clock that the test steps. Make it in the test
/// itself: between constructor and test the framework changes the context, and would wait for ever for work that goes on by itself.
/// </summary>
internal sealed class TestHome : IDisposable
{
    private readonly IslandGame _game;

    public TestHome(
        int sceneId = SceneDef.MainSceneId,
        int level = 1,
        int exp = 0,
        HeadlessGraphics? graphics = null,
        LanguageType language = LanguageType.English
    )
    {
        Loop = new(content: true, graphics: graphics);
        Loop.Step(); // from here on awaited work goes on inside the loop
        PlayerPrefsUtils.SetInt(LanguageStrDef.PrefKeyLanguage, (int)language);
        var island = IslandGame.NewIsland(sceneId);
        (island.Level, island.Exp) = (level, exp);
        _game = new(Loop.Loop, sceneId, island, arrange: () => Player.AddPlayerResources(200, 20));
        foreach (var eventId in Enum.GetValues<EventIdDef>())
            GameEvents.Dispatcher.AddEventListener(e => Events.Add((eventId, e.GetContext())), (int)eventId);
        Assert.True(Await(UI.ChangeLayer(typeof(HomeLayer))));
        Seconds(1); // the counters have counted
        Events.Clear();
    }

    public TestLoop Loop { get; }

    /// <summary>All that was raised, with what came along.</summary>
    public List<(EventIdDef Id, object? Context)> Events { get; } = [];

    public static IUIManager UI => HotfixApp.Instance().GetUIManager();
    public static PlayerModule Player => HotfixApp.GetModule<PlayerModule>();
    public static SceneModule Island => HotfixApp.GetModule<SceneModule>();
    public static SceneObject Layer => UI.GetCanvasByViewLevel(UILevel.Layer)!.Object.Find("HomeLayer/SafeArea")!;
    public static SceneObject Page => Layer.Find("HomePageContainer")!.Transform.GetChild(0).Object;

    public static string TextOf(string path) => Page.Find(path)!.GetComponent<UIText>()!.Value;

    public static GoodsEntity PutItem(int goodsId, int x, int y) =>
        HotfixApp.Instance().GetEntityManager().CreateEntity<GoodsEntity>(new GoodsEntityContext(goodsId, new(x, y)))!;

    public IEnumerable<T> Told<T>(EventIdDef eventId) => Events.Where(e => e.Id == eventId).Select(e => (T)e.Context!);

    public void Seconds(double seconds, float step = 1 / 60f)
    {
        for (double left = seconds; left > 1e-4; left -= step)
        {
            Loop.Loop.Step((float)Math.Min(step, left));
            Loop.Loop.Assets.FinishPictures(); // they take real time, of which steps know nothing
        }
    }

    public void Tap(SceneObject target)
    {
        Loop.Input.Tap(GameApp.Instance().UICamera!.WorldToScreen(target.Transform.ToWorld(new(target.Rect!.Rect.Center, 0))));
        Loop.Step();
    }

    public T Await<T>(Task<T> work)
    {
        _game.Await(work);
        return work.Result;
    }

    public void Dispose()
    {
        _game.Dispose();
        Loop.Dispose();
    }
}
