using Game.Development;
using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Entities;

namespace Tests.Players.Monkey;

/// <summary>Picks among the controls and items that can be hit now. What was seldom picked comes first, which leads deep into windows.</summary>
internal sealed class Targets(WholeGame game, Random random)
{
    private static readonly Rect _screen = new(0, 0, ScreenSize.Width, ScreenSize.Height);

    private readonly Dictionary<string, int> _picks = [];
    private int _picksInWindows;
    private GoodsEntity? _lastItem;

    public static bool Closes(SceneObject control) =>
        control.Name.Contains("Close", StringComparison.OrdinalIgnoreCase) || control.Name.Contains("Cancel", StringComparison.Ordinal);

    /// <summary>All shown objects that take clicks, drags or the wheel, but for the items and the ground.</summary>
    public static List<SceneObject> Controls(WholeGame game)
    {
        var found = new List<SceneObject>();
        foreach (var scene in game.Loop.Scenes.All)
        foreach (var root in scene.Roots)
            Search(root.Transform);
        return found;

        void Search(Transform at)
        {
            if (!at.Object.ActiveInHierarchy)
                return;
            var components = at.Object.Components;
            bool isControl = false;
            for (int i = 0; i < components.Count; i++)
            {
                if (components[i] is GoodsMovement or LogPanel) // the log also lists earlier games, so no seed would repeat there
                    return;
                isControl |= components[i] is (IPointerClick or IPointerDown or IDrag or IWheel) and not BoardMovement and { IsLive: true };
            }
            if (isControl)
                found.Add(at.Object);
            for (int i = 0; i < at.ChildCount; i++)
                Search(at.GetChild(i));
        }
    }

    public Target Anywhere() => new("anything", new(random.Between(0, ScreenSize.Width), random.Between(0, ScreenSize.Height)));

    /// <param name="within">Part of the control's path.</param>
    public Target? Control(string within = "")
    {
        _picksInWindows = game.Windows.Count > 0 ? _picksInWindows + 1 : 0;
        var controls = Controls(game)
            .Select(control => new Target("", game.ScreenPoint(control, new(random.Between(.2f, .8f), random.Between(.2f, .8f))), control))
            .Where(target => _screen.Contains(target.Point))
            .Select(target => target with { Name = NameOf(target.Object!) })
            .Where(target => target.Name.Contains(within, StringComparison.Ordinal));
        return random.Shuffled(controls, Weight).FirstOrDefault(target => Takes(target.Object!, game.TopAt(target.Point))) is { } found
            ? Picked(found)
            : null;
    }

    /// <summary>Often the same one again, which leads through its states, or the newest one, which may still be appearing.</summary>
    public Target? Item()
    {
        var items = ItemsInSight();
        var item = random.NextDouble() switch
        {
            < .35 when items.Contains(_lastItem!) => _lastItem,
            < .5 => items.MaxBy(item => item.EntityId),
            _ => Rarest(items),
        };
        if (item == null || game.Windows.Count > 0 && game.Loop.Input.IsOverInterface(game.PointOf(item.Location)))
            return null;
        _lastItem = item;
        return Picked(new(NameOf(item), game.FindPoint(item.Location) ?? game.PointOf(item.Location), Item: item));
    }

    public List<GoodsEntity> ItemsInSight() =>
        game.Board == null ? [] : game.Items.FindAll(item => _screen.Contains(game.PointOf(item.Location)));

    /// <summary>Each type of goods has the same chance, however many of it there are.</summary>
    public GoodsEntity? Rarest(List<GoodsEntity> items) =>
        random
            .Shuffled(items.GroupBy(item => item.Interactive() ? item.GoodsType : 0), _ => 1)
            .Select(type => random.Shuffled(type, item => Novelty(NameOf(item))).First())
            .FirstOrDefault();

    /// <summary>The way out of a window becomes likelier the longer the monkey stays.</summary>
    private double Weight(Target control) => Closes(control.Object!) ? .02 * (1 + _picksInWindows) : Novelty(control.Name);

    private double Novelty(string name) => 1.0 / (1 + _picks.GetValueOrDefault(name));

    private Target Picked(Target target)
    {
        _picks[target.Name] = _picks.GetValueOrDefault(target.Name) + 1;
        return target;
    }

    private static bool Takes(SceneObject control, SceneObject? hit) =>
        hit != null
        && (
            PointerDelivery.FindHandler(hit, PointerEventKind.Click) == control
            || PointerDelivery.FindHandler(hit, PointerEventKind.Down) == control
            || PointerDelivery.FindHandler(hit, PointerEventKind.Drag) == control
        );

    private static string NameOf(GoodsEntity item) => $"item {item.GoodsId}";

    private static string NameOf(SceneObject control) => control.Path.Replace("UIRoot/UIRoot2D/", "");
}
