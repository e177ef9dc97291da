using System.Numerics;
using GameEngine;
using Hotfix.Game.Guide;
using Ostrel.UI;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.UI.Guide;

/// <summary>A looping hand animation that shows which item to drag and where. Open it with the step's row.</summary>
[Asset("Assets/Bundles/UI/UIView/Guide/Prefabs/GuideDragAnimation.prefab")]
[UIView(UILevel.FloatUIObject)]
public sealed class GuideDragAnimation : UIPanel
{
    // The hand pauses at both ends, so that the player can see where the drag starts and ends.
    private const float RestSeconds = .4f,
        SlideSeconds = 1;

    [Component("Board/GoodsLayer", absolute: true)]
    public Transform GoodsLayer = null!;

    [Component("Board/FloatUIObject", absolute: true)]
    public Transform FloatUIObject = null!;

    [Component("ImageIcon")]
    public UIImage ImageIcon = null!;

    private GuideConf_GuideStep_Record _guideStepRecord = null!;
    private List<Cell> _searchRange = [];
    private Vector3 _endPosition;

    protected override Task<bool> OnOpen(object? context)
    {
        _guideStepRecord = (GuideConf_GuideStep_Record)context!;
        if (_guideStepRecord.DragGoodsId > 0)
            ImageIcon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(_guideStepRecord.DragGoodsId));
        SetAnimation();
        return base.OnOpen(context);
    }

    private void SetAnimation()
    {
        _searchRange = ParseGoodsLocation();
        _endPosition = CalcAnimationEndPosition();
        ExecuteAnimation();
    }

    /// <summary>
    /// Plays one loop. The item is searched again each time, since the player may have moved it. The tweens end with the object.
    /// </summary>
    private void ExecuteAnimation()
    {
        Transform.LocalPosition = CalcAnimationStartPoint();
        AnimationUtils.ResetAndPlay(Transform);
        Transform
            .TweenLocalPosition(_endPosition, SlideSeconds)
            .Eased(Ease.Soft)
            .Delayed(RestSeconds)
            .Then(Tween.After(RestSeconds, ExecuteAnimation).OwnedBy(Transform));
    }

    private Vector3 CalcAnimationStartPoint() => SearchDragGoods() is { } item ? TilesPositionToRectLocation(item.Location) : default;

    private GoodsEntity? SearchDragGoods() =>
        _searchRange.Select(GuideBoard.ItemOn).FirstOrDefault(item => item?.GoodsId == _guideStepRecord.DragGoodsId);

    private List<Cell> ParseGoodsLocation() =>
        GuideUtils.ParseCells(
            _guideStepRecord.SearchRange,
            () => Logger.Error(LogTagDef.Config, "Guide Confing 'SearchRange' Error,{0}", nameof(GuideDragAnimation))
        );

    private Vector3 CalcAnimationEndPosition()
    {
        if (GuideUtils.ParseCell(_guideStepRecord.DragEndPosition) is { } cell)
            return TilesPositionToRectLocation(cell);
        Logger.Error(LogTagDef.Config, "Guide Confing 'DragEndPosition' Error,{0}", nameof(GuideDragAnimation));
        return default;
    }

    private Vector3 TilesPositionToRectLocation(Cell cell) =>
        GuideBoard.ToOverlay(TilesUtils.GetTileCenter(cell), GoodsLayer, FloatUIObject);
}
