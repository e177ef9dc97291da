using System.Numerics;

namespace GameEngine;

/// <summary>
/// Draws a frame: first the board through the world's camera, sorted from back to front, then the canvases with a camera of their own in
/// the order of the tree. What is inactive, transparent, cut away or off the screen is skipped as early as possible.
/// </summary>
public sealed class Stage
{
    private readonly record struct Sorted(Component Thing, float Order, float Ground, float Front, int Tree) : IComparable<Sorted>
    {
        public int CompareTo(Sorted other)
        {
            int order = Order.CompareTo(other.Order);
            if (order == 0)
                order = other.Ground.CompareTo(Ground); // the higher on the screen, the further back
            if (order == 0)
                order = Front.CompareTo(other.Front);
            return order != 0 ? order : Tree.CompareTo(other.Tree);
        }
    }

    private readonly IGraphics _graphics;
    private readonly List<Component> _arrived = [];
    private readonly List<Canvas> _screens = [];
    private readonly List<Camera> _cameras = [];
    private Sorted[] _sorted = new Sorted[64];
    private Camera? _worldCamera;
    private int _count,
        _treeIndex;
    private long _treeVersion = -1;

    public Stage(IGraphics graphics)
    {
        _graphics = graphics;
        var white = new Texture(graphics, 4, 4);
        Span<byte> pixels = stackalloc byte[64];
        pixels.Fill(255);
        white.Update(0, 0, 4, 4, pixels);
        Painter = new() { White = white };
    }

    public Painter Painter { get; }

    /// <summary>Looks at the board; none while no board is open.</summary>
    public Camera? WorldCamera
    {
        get
        {
            Refresh();
            return _worldCamera;
        }
    }

    /// <summary>Canvases over the world, from back to front.</summary>
    internal List<Canvas> Screens
    {
        get
        {
            Refresh();
            return _screens;
        }
    }

    /// <summary>What stands in the world, from back to front: renderers and canvases.</summary>
    internal void GetBoard(List<Component> backToFront)
    {
        Refresh();
        Sort();
        for (int i = 0; i < _count; i++)
            backToFront.Add(_sorted[i].Thing);
    }

    /// <summary>Above 0 when the first of two things of the board lies in front of the second.</summary>
    public static int Compare(Component a, Component b) => KeyOf(a).CompareTo(KeyOf(b));

    internal void Draw()
    {
        Refresh();
        Painter.List.Clear();
        if (WorldCamera is { } camera)
            DrawBoard(camera);
        foreach (var screen in _screens)
            if (screen.IsLive && screen.OwnCamera is { } own)
                DrawTree(screen.Transform, own.ToScreen);
        _graphics.Draw(Painter.List);
    }

    private void DrawBoard(Camera camera)
    {
        Sort();
        var toScreen = camera.ToScreen;
        foreach (ref var thing in _sorted.AsSpan(0, _count))
        {
            if (thing.Thing is Canvas canvas)
            {
                if (
                    !canvas.StandsAmongItems
                    || canvas.Transform is RectTransform at && at.Rect.Around(at.World * toScreen).Overlaps(Painter.ClipArea)
                )
                {
                    Painter.Tint = Tint.None;
                    DrawTree(canvas.Transform, toScreen);
                }
                continue;
            }
            var renderer = (Renderer)thing.Thing;
            Painter.ToScreen = renderer.Transform.World * toScreen;
            if (!renderer.LocalBounds.Around(Painter.ToScreen).Overlaps(Painter.ClipArea))
                continue;
            Painter.Tint = renderer.Transform.Tint;
            Draw(renderer);
        }
        Painter.Tint = Tint.None;
    }

    /// <summary>An object of a canvas and all below it.</summary>
    private void DrawTree(Transform at, in Matrix3x2 toScreen)
    {
        if (!at.Object.ActiveInHierarchy)
            return;
        var above = Painter.Tint;
        if (at.HasTint)
            Painter.Tint *= at.OwnTint;
        if (Painter.Tint.Color.A > .002f)
        {
            Painter.ToScreen = at.World * toScreen;
            var components = at.Object.Components;
            Mask? mask = null;
            for (int i = 0; i < components.Count; i++)
                if (components[i] is Renderer { IsLive: true } renderer)
                    Draw(renderer);
                else if (components[i] is Mask { IsLive: true } found)
                    mask = found;
            mask?.Push(Painter);
            if (mask is null || Painter.ClipArea is { Width: > 0, Height: > 0 })
                for (int i = 0; i < at.ChildCount; i++)
                    DrawTree(at.GetChild(i), toScreen);
            if (mask is not null)
                Painter.PopClip();
        }
        Painter.Tint = above;
    }

    private void Draw(Renderer renderer)
    {
        Painter.Material = renderer.Material ?? Material.Default;
        try
        {
            renderer.Draw(Painter);
        }
        catch (Exception error)
        {
            Guard.Report(error, renderer);
        }
    }

    private void Refresh()
    {
        if (_treeVersion == GameLoop.Current.TreeVersion)
            return;
        _treeVersion = GameLoop.Current.TreeVersion;
        _arrived.Clear();
        _screens.Clear();
        _cameras.Clear();
        _treeIndex = 0;
        foreach (var scene in GameLoop.Current.Scenes.All)
        foreach (var root in scene.Roots)
            Collect(root);
        KeepOrder();
        _worldCamera = _cameras.Find(camera => !_screens.Exists(screen => ReferenceEquals(screen.OwnCamera, camera)));
    }

    /// <summary>What stood on the board before keeps its order, so that little is left to sort.</summary>
    private void KeepOrder()
    {
        int kept = 0;
        for (int i = 0; i < _count; i++)
            if (_sorted[i].Thing.SeenInTree == _treeVersion)
                _sorted[kept++] = _sorted[i];
            else
                _sorted[i].Thing.SeenInTree = -1;
        _count = kept + _arrived.Count;
        if (_sorted.Length < _count)
            Array.Resize(ref _sorted, _count * 2);
        foreach (var thing in _arrived)
            _sorted[kept++] = KeyOf(thing);
        Array.Clear(_sorted, _count, _sorted.Length - _count);
        if (_arrived.Count > 50)
            Array.Sort(_sorted, 0, _count);
    }

    private void AddToBoard(Component thing)
    {
        if (thing.SeenInTree < 0)
            _arrived.Add(thing);
        thing.SeenInTree = _treeVersion;
        thing.TreeIndex = _treeIndex++;
    }

    private void Collect(SceneObject at)
    {
        if (!at.ActiveInHierarchy)
            return;
        foreach (var component in at.Components)
        {
            if (!component.IsLive)
                continue;
            if (component is Camera camera)
                _cameras.Add(camera);
            if (component is Renderer)
                AddToBoard(component);
            if (component is Canvas canvas)
            {
                if (canvas.OwnCamera is null)
                    AddToBoard(canvas);
                else
                    _screens.Add(canvas);
                CollectCameras(at.Transform);
                return; // the canvas draws all below it
            }
        }
        for (int i = 0; i < at.Transform.ChildCount; i++)
            Collect(at.Transform.GetChild(i).Object);
    }

    private void CollectCameras(Transform canvas)
    {
        for (int i = 0; i < canvas.ChildCount; i++)
            if (canvas.GetChild(i).Object.GetComponent<Camera>() is { IsLive: true } camera)
                _cameras.Add(camera);
    }

    /// <summary>Last frame's order is nearly right, so moving the few that changed is quicker than sorting anew.</summary>
    private void Sort()
    {
        for (int i = 0; i < _count; i++)
            _sorted[i] = KeyOf(_sorted[i].Thing);
        for (int i = 1; i < _count; i++)
        {
            if (_sorted[i - 1].CompareTo(_sorted[i]) <= 0)
                continue;
            var moving = _sorted[i];
            int at = i;
            while (at > 0 && _sorted[at - 1].CompareTo(moving) > 0)
            {
                _sorted[at] = _sorted[at - 1];
                at--;
            }
            _sorted[at] = moving;
        }
    }

    private static Sorted KeyOf(Component thing) =>
        thing switch
        {
            Canvas canvas => new(
                canvas,
                canvas.LayerIndex * 100000f + canvas.SortingOrder,
                canvas.StandsAmongItems ? canvas.Transform.Position.Y : float.MinValue,
                float.MaxValue,
                canvas.TreeIndex
            ),
            Renderer renderer => new(
                renderer,
                renderer.LayerIndex * 100000f + renderer.SortingOrder,
                renderer.SortRoot?.Transform.Position.Y ?? float.MaxValue,
                renderer.Front,
                renderer.TreeIndex
            ),
            _ => default,
        };
}
