using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

// The picture, the cloud of an item that is not free yet, and the plate that glows below it.
public partial class GoodsView
{
    private const float DroppedEffectSeconds = 3;
    private const float CloudEndScale = 1.3f,
        CloudSeconds = .45f;

    /// <summary>Sorting layer of the item in the player's hand, and of those that a lesson lifts out of the dark.</summary>
    private const string OperationLayer = SortingLayers.Operation;

    private readonly Borrowed<GoodsBaseView> _baseView = new();
    private readonly Borrowed<GoodsLockedEffect> _goodsLockedEffect = new();
    private readonly Borrowed<GoodsUnactivatedEffect> _goodsUnactivatedEffect = new();
    private readonly Borrowed<DroppedGoodsEffect> _droppedEffect = new();

    public GoodsMaterialType GetGoodsMaterialType() => GoodsContent.MaterialOf(Entity.State);

    public void PlayAnimation(string name) => GoodsContent?.PlayAnimation(name);

    /// <summary>In the order of drawing: the whole item lies on this layer.</summary>
    public void SetSortingLayerRecursive(string sortingLayerName) => Transform.SetSortingLayer(sortingLayerName);

    public string GetGoodsLayer() =>
        GetModule<BlockModule>().IsContainerLayerChangeGrid(Entity.Location) ? OperationLayer : SortingLayers.Goods;

    public Vector3 GetTransformPosition() => Transform.Position;

    public void UpdateMaterial()
    {
        bool isSite = Entity.Interactive() && Entity.GoodsType == GoodsTypeDef.GrayBuilding;
        GoodsContent?.SetMaterial(isSite ? GoodsMaterialType.NotBuilt : GetGoodsMaterialType());
    }

    public async Task CreateGoodsContent()
    {
        if (GoodsContent != null)
            return;
        var kind = GoodsContents.KindOf(Entity);
        GoodsContent =
            await CreateSubView(GoodsContents.GoodsContentTypeMap[kind], Transform, GoodsContents.TemplateOf(Entity, kind), context: Entity)
            as GoodsContent;
        GoodsContent?.SetLocalPosition(new(GoodsContents.PlaceOf(kind, _size), 0));
    }

    public void RecycleGoodsContent()
    {
        if (GoodsContent != null)
            GoodsContent.Recycle();
        GoodsContent = null;
    }

    /// <summary>Clouds lie over what the fog holds: white ones over locked items, violet ones over those that wait for a merge beside them.</summary>
    public async Task UpdateEffect()
    {
        if (Entity.State != GoodsState.Locked)
            LiftCloud(_goodsLockedEffect);
        if (Entity.State != GoodsState.Unactivated)
            LiftCloud(_goodsUnactivatedEffect);
        GameObjectView? cloud = Entity.State switch
        {
            GoodsState.Locked => await _goodsLockedEffect.Take(),
            GoodsState.Unactivated => await _goodsUnactivatedEffect.Take(),
            _ => null,
        };
        if (cloud == null)
            return;
        int size = Entity.GetIntProperty(GoodsPropertyType.Size);
        cloud.PlaceToParent(Transform, worldPositionStays: false);
        cloud.SetScale(new(size, size, 1));
        cloud.SetLocalPosition(new(GoodsDef.CenterOffsetScene * size, 0));
    }

    public void RecycleGoodsLockedEffect() => _goodsLockedEffect.GiveBack();

    public void RecycleGoodsUnactivatedEffect() => _goodsUnactivatedEffect.GiveBack();

    /// <summary>The item is free: its cloud does not just vanish.</summary>
    private void LiftCloud<T>(Borrowed<T> cloud)
        where T : GameObjectView
    {
        cloud.View?.Object.FadeAway(Transform.Parent, CloudEndScale, CloudSeconds);
        cloud.GiveBack();
    }

    public void RecycleEffect()
    {
        RecycleGoodsLockedEffect();
        RecycleGoodsUnactivatedEffect();
    }

    /// <summary>Sparkles for a while below an item that has just fallen there.</summary>
    public async Task PlayDroppedEffect()
    {
        if (await _droppedEffect.Take() is not { } sparkle)
            return;
        sparkle.PlaceToParent(Transform, worldPositionStays: false);
        sparkle.SetLocalPosition(new(GoodsDef.CenterOffsetScene, 0));
        AttachTimer(DroppedEffectSeconds, _droppedEffect.GiveBack);
    }

    /// <summary>False when it is no longer wanted by the time the plate is there.</summary>
    public async Task<bool> PlayGlowAnim(string glowName)
    {
        if (Transform == null || await _baseView.Take() is not { } plate)
            return false;
        plate.SetScale(new(_size, _size, 0));
        plate.PlaceToParent(Transform, worldPositionStays: false);
        plate.PlayGlowAnim(glowName);
        return true;
    }

    public void StopGlowAnim()
    {
        _baseView.View?.StopGlowAnim();
        _baseView.GiveBack();
    }
}
