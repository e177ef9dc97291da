using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.UI.Popup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Castle;

/// <summary>
/// The picture of an item on its way to a foundation or a castle. The rules are asked only when it has landed, so a flight that is cut short
/// changes nothing. Open it with a <see cref="MoveMessage"/>.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Castle/Prefabs/PalaceMoveControl.prefab", loadSync: true)]
public sealed class PalaceMoveControl : UIObject
{
    private const float StepSeconds = .3f,
        EndScale = .75f;

    private static readonly Vector2 _startOffset = new(150, 100),
        _castleOffset = new(0, 200);

    /// <summary>The four places of FoundationDecorationView: a cell of the foundation, and an offset from its middle in canvas units.</summary>
    private static readonly (Cell Cell, Vector2 Offset)[] _places =
    [
        (new(0, 0), new(33, 80)),
        (new(1, 0), new(-70, 77)),
        (new(1, 1), new(-68, 157)),
        (new(0, 1), new(106, 160)),
    ];

    [Component("ImageIcon")]
    public UIImage ImageIcon = null!;

    [Component("Board/GoodsLayer", absolute: true)]
    public Transform GoodsLayer = null!;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private MoveMessage _move = null!;
    private Tween? _sequence;

    /// <summary>Hides an item and flies its picture to the target. If the target refuses the item, it reappears on its cell.</summary>
    public static async Task Send(GoodsView item, ulong targetEntityId)
    {
        var move = new MoveMessage(item.Entity, item.GetTransformPosition(), targetEntityId);
        var canvas = HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.ObjectHigh);
        item.HideUI();
        item.SetVisible(false);
        if (await item.CreateSubView<PalaceMoveControl>(canvas, move) is { } control)
        {
            control.ExecuteAnimation();
            await control.WaitForRecycle(control.GoodsLayer.Object.DestroyToken);
        }
        if (item == null)
            return;
        item.SetVisible(true);
        item.SetTilePosition(item.Entity.Location);
        await item.MovingEnd();
        await item.Refresh();
    }

    public void ExecuteAnimation()
    {
        CalcPosition();
        _sequence = Transform
            .TweenLocalPosition(CalcFoundEndPosition(), StepSeconds)
            .Then(Transform.TweenLocalScale(EndScale, StepSeconds))
            .OnComplete(OnDoMoveComplete);
    }

    /// <summary>Places the picture over the item, where the flight starts.</summary>
    public void CalcPosition() => SetLocalPosition(ToCanvas(_move.Pos, _startOffset));

    public Vector3 CalcFoundEndPosition() =>
        GoodsModule.GetGoods(_move.TargetEntityId) switch
        {
            null => Transform.LocalPosition,
            { GoodsType: GoodsTypeDef.Castle } castle => CalcCastlePosition(castle),
            var foundation => CalcFoundationPosition(foundation),
        };

    public Vector3 CalcCastlePosition(GoodsEntity castle) => ToCanvas(castle.Location with { Y = castle.Location.Y + 1 }, _castleOffset);

    public Vector3 CalcFoundationPosition(GoodsEntity foundation) =>
        ToCanvas(GetEndGoodsLocation(foundation), GetFoundationOffset(foundation));

    public static Cell GetEndGoodsLocation(GoodsEntity foundation) =>
        new(foundation.Location.X + NextPlace(foundation).Cell.X, foundation.Location.Y + NextPlace(foundation).Cell.Y);

    public static Vector2 GetFoundationOffset(GoodsEntity foundation) => NextPlace(foundation).Offset;

    public void OnDoMoveComplete()
    {
        BuildingPalaceToFoundation();
        FadeOutAndRecycle();
    }

    /// <summary>A castle at its top level would take the item and give nothing for it, so the player keeps the item.</summary>
    public void BuildingPalaceToFoundation()
    {
        if (GoodsModule.GetGoods(_move.TargetEntityId) is { GoodsType: GoodsTypeDef.Castle } castle && CastleUtils.IsTopLevel(castle))
            HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_CASTLE_TOP_LEVEL");
        else
            _goodsModule.PalaceMoveToFoundation(_move.GoodsEntity, _move.TargetEntityId);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        if (context is not MoveMessage move)
            return Task.FromResult(false);
        _move = move;
        ImageIcon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(move.GoodsEntity.GoodsId));
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _sequence?.Kill();
        return base.OnClose();
    }

    private static (Cell Cell, Vector2 Offset) NextPlace(GoodsEntity foundation) =>
        _places[Math.Clamp(foundation.GetIntProperty(GoodsPropertyType.CastleFoundationPlaceNumber), 0, _places.Length - 1)];

    private Vector3 ToCanvas(Cell cell, Vector2 offset) => ToCanvas(GoodsLayer.ToWorld(new(TilesUtils.GetTileCenter(cell), 0)), offset);

    private Vector3 ToCanvas(Vector3 world, Vector2 offset) => Transform.Parent!.ToLocal(world) with { Z = 0 } + new Vector3(offset, 0);
}
