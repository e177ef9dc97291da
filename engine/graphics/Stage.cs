using System.Numerics;
using System.Runtime.InteropServices;

namespace GameEngine;

/// <summary>
/// Draws a frame: first the board, sorted back to front, through the world camera, then the canvases that have their own camera, in
/// hierarchy order. Inactive, transparent, clipped and off-screen objects are skipped.
/// </summary>
public sealed class Stage
{
    private readonly IGraphics _graphics;

    // Collected again after a hierarchy change outside the canvases.
    private readonly List<BoardPart> _board = [];
    private readonly List<Canvas> _worldCanvases = [],
        _screens = [];
    private readonly List<Camera> _cameras = [];
    private Camera? _worldCamera;
    private int _treeIndex;
    private bool _isCollected;

    /// <summary>
    /// The culling rectangle of each part of the board, kept in one list so that off-screen parts are never fetched from memory.
    /// </summary>
    private readonly List<Rect> _areas = [];

    /// <summary>The order of each part that has stayed in its place; the default for others.</summary>
    private readonly List<DrawOrder> _orders = [];
    private readonly List<DrawOrder> _sorted = [];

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

    /// <summary>The board's camera; null while no board is open.</summary>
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

    /// <summary>Positive when the first renderer or canvas on the board is drawn in front of the second.</summary>
    public static int Compare(BoardPart a, BoardPart b) => a.Order.CompareTo(b.Order);

    /// <summary>The canvases that stand in the world, from back to front.</summary>
    internal void GetWorldCanvases(List<DrawOrder> backToFront)
    {
        Refresh();
        backToFront.Clear();
        foreach (var canvas in _worldCanvases)
            backToFront.Add(canvas.Order);
        CollectionsMarshal.AsSpan(backToFront).Sort();
    }

    /// <summary>Call when cameras, canvases or scenes were added, removed or reordered.</summary>
    internal void Invalidate() => _isCollected = false;

    /// <summary>
    /// Call when the hierarchy changed on or below this object. Changes inside a canvas are ignored, because a canvas walks its tree in
    /// every frame.
    /// </summary>
    internal void InvalidateBelow(Transform? at)
    {
        for (; _isCollected && at is not null; at = at.Parent)
            if (at.Object.GetComponent<Canvas>() is { IsLive: true })
                return;
        _isCollected = false;
    }

    /// <summary>Call when the part has moved or changed its size or order.</summary>
    internal void ForgetPlace(BoardPart part)
    {
        if (part.BoardIndex < _areas.Count)
            (_areas[part.BoardIndex], _orders[part.BoardIndex]) = (Rect.Everywhere, default);
    }

    internal void Draw()
    {
        Refresh();
        Painter.List.Clear();
        if (_worldCamera is { } camera)
            DrawBoard(camera);
        foreach (var screen in _screens)
            if (screen.IsLive && screen.OwnCamera is { } own)
                DrawTree(screen.Transform, own.ToScreen);
        _graphics.Draw(Painter.List);
    }

    private void DrawBoard(Camera camera)
    {
        var toScreen = camera.ToScreen;
        SortWhatIsSeen(camera.View);
        foreach (ref readonly var sorted in CollectionsMarshal.AsSpan(_sorted))
            if (sorted.Part is Canvas canvas)
            {
                Painter.Tint = Tint.None;
                DrawTree(canvas.Transform, toScreen);
            }
            else
            {
                var renderer = (Renderer)sorted.Part;
                Painter.ToScreen = renderer.Transform.World * toScreen;
                Painter.Tint = renderer.Transform.Tint;
                Draw(renderer);
            }
        Painter.Tint = Tint.None;
    }

    /// <summary>Culls the parts of the board by their bounds and sorts the rest.</summary>
    private void SortWhatIsSeen(in Rect view)
    {
        _sorted.Clear();
        var areas = CollectionsMarshal.AsSpan(_areas);
        var orders = CollectionsMarshal.AsSpan(_orders);
        for (int i = 0; i < areas.Length; i++)
            if (!areas[i].Overlaps(view))
                continue;
            else if (orders[i].Part is not null)
                _sorted.Add(orders[i]);
            else if (IsSeen(i, view))
                _sorted.Add(_board[i].Order);
        CollectionsMarshal.AsSpan(_sorted).Sort();
    }

    /// <summary>Measures a part that has changed or may change without notice.</summary>
    private bool IsSeen(int index, in Rect view)
    {
        var part = _board[index];
        bool isSeen = part.WorldBounds.Overlaps(view);
        if (part.IsSteady || !isSeen)
            _areas[index] = part.AreaUntilChanged();
        if (part.IsSteady)
            _orders[index] = part.Order;
        return isSeen;
    }

    /// <summary>Draws a UI object and its descendants.</summary>
    private void DrawTree(Transform at, in Matrix3x2 toScreen)
    {
        if (at.Reach > 0 && !at.ReachedArea.Around(toScreen).Overlaps(Painter.ClipArea) || !at.Object.ActiveInHierarchy)
            return;
        var above = Painter.Tint;
        if (at.HasTint)
            Painter.Tint *= at.OwnTint;
        if (Painter.Tint.Color.A > .002f)
        {
            Painter.ToScreen = at.World * toScreen;
            Mask? mask = null;
            foreach (var component in at.Object.ComponentSpan)
                if (component is Renderer { IsLive: true } renderer)
                    Draw(renderer);
                else if (component is Mask { IsLive: true } found)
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
        if (_isCollected)
            return;
        _isCollected = true;
        _board.Clear();
        _areas.Clear();
        _orders.Clear();
        _worldCanvases.Clear();
        _screens.Clear();
        _cameras.Clear();
        _treeIndex = 0;
        foreach (var scene in GameLoop.Current.Scenes.All)
        foreach (var root in scene.Roots)
            Collect(root);
        _worldCamera = _cameras.Find(camera => !_screens.Exists(screen => ReferenceEquals(screen.OwnCamera, camera)));
    }

    private void Collect(SceneObject at)
    {
        if (!at.ActiveInHierarchy)
            return;
        foreach (var component in at.ComponentSpan[1..]) // the first is the transform
        {
            if (!component.IsLive)
                continue;
            component.TreeIndex = _treeIndex++;
            if (component is Camera camera)
                _cameras.Add(camera);
            else if (component is Canvas { OwnCamera: not null } screen)
                _screens.Add(screen);
            else if (component is BoardPart part)
            {
                part.BoardIndex = _board.Count;
                _board.Add(part);
                _areas.Add(Rect.Everywhere);
                _orders.Add(default);
                if (part is Canvas canvas)
                    _worldCanvases.Add(canvas);
            }
            if (component is Canvas)
            {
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
}
