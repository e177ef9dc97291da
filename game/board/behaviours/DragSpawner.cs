using System.Numerics;
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.Behaviours;

/// <summary>
/// Sits on the button of a tool. A drag from the button reports, cell by cell, where on the board the pointer is. Every drag that starts
/// also ends, even when it is cut short.
/// </summary>
public sealed class DragSpawner : Component, IUpdated, IBeginDrag, IDrag, IEndDrag
{
    [Field]
    private string _dragName = "";

    private readonly EdgeScroll _edgeScroll = new();
    private Camera? _boardCamera;
    private Transform? _goodsLayer;
    private bool _isDragSpawning;
    private Cell _movingLocation;
    private Vector2 _screenPoint;

    public void OnBeginDrag(PointerEvent e)
    {
        _boardCamera = GameApp.Instance().SceneCamera;
        _goodsLayer = SceneObject.FindByPath("Board/GoodsLayer")?.Transform;
        if (_isDragSpawning || _boardCamera == null || _goodsLayer == null || Object.GetComponent<UIButton>() is not { Interactable: true })
            return;
        _isDragSpawning = true;
        _movingLocation = CellAt(e.Position);
        _edgeScroll.Begin(e.PressPosition);
        _screenPoint = e.Position;
        Dispatch(SysEventIdDef.DragSpawningStart);
    }

    public void OnDrag(PointerEvent e)
    {
        _screenPoint = e.Position;
        FollowPointer();
    }

    /// <summary>Follows in every frame, because the board may scroll under a pointer that is held still.</summary>
    public void Update()
    {
        if (!_isDragSpawning)
            return;
        _edgeScroll.Follow(_screenPoint);
        FollowPointer();
    }

    public void OnEndDrag(PointerEvent e)
    {
        OnDrag(e);
        End();
    }

    protected override void OnFocusChanged(bool focused)
    {
        if (!focused)
            End();
    }

    protected override void OnDisabled() => End();

    private void FollowPointer()
    {
        if (!_isDragSpawning || _goodsLayer == null || CellAt(_screenPoint) is var cell && cell == _movingLocation)
            return;
        _movingLocation = cell;
        Dispatch(SysEventIdDef.DragSpawningMoving);
    }

    private void End()
    {
        if (!_isDragSpawning)
            return;
        _isDragSpawning = false;
        Dispatch(SysEventIdDef.DragSpawningEnd);
        if (_edgeScroll.IsScrolling)
            _edgeScroll.Stop();
    }

    private Cell CellAt(Vector2 screenPoint)
    {
        var local = _goodsLayer!.ToLocal(_boardCamera!.ScreenToWorld(screenPoint));
        return TilesUtils.PositionToTileLocation(new(local.X, local.Y));
    }

    private void Dispatch(SysEventIdDef id) =>
        GameEvents.Dispatcher.DispatchEvent(
            (int)id,
            new DragSpawningContext(new(TilesUtils.GetTileOrigin(_movingLocation), 0), _movingLocation, _dragName)
        );
}
