using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

// The item's content, the cloud over a locked or unactivated item, and the plate that glows below it.
public partial class GoodsView
{
    private const float DroppedEffectSeconds = 3;
    private const float CloudEndScale = 1.3f,
        CloudSeconds = .45f;

    /// <summary>The sorting layer of a dragged item and of items that a lesson shows above its shade.</summary>
    private const string OperationLayer = SortingLayers.Operation;

    private readonly Borrowed<GoodsBaseView> _baseView = new();
    private readonly Borrowed<GoodsLockedEffect> _goodsLockedEffect = new();
    private readonly Borrowed<GoodsUnactivatedEffect> _goodsUnactivatedEffect = new();
    private readonly Borrowed<DroppedGoodsEffect> _droppedEffect = new();

    public GoodsMaterialType GetGoodsMaterialType() => GoodsContent.MaterialOf(Entity.State);

    public void PlayAnimation(string name) => GoodsContent?.PlayAnimation(name);

    /// <summary>Puts all renderers of the item on this sorting layer.</summary>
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
            await CreateSubView(GoodsDef.GoodsContentTypeMap[kind], Transform, GoodsContents.TemplateOf(Entity, kind), context: Entity)
            as GoodsContent;
        GoodsContent?.SetLocalPosition(new(GoodsContents.PlaceOf(kind, _size), 0));
    }

    public void RecycleGoodsContent()
    {
        if (GoodsContent != null)
            GoodsContent.Recycle();
        GoodsContent = null;
    }

    /// <summary>Shows a white cloud over a locked item and a violet one over an unactivated item.</summary>
    public async Task UpdateEffect()
    {
        if (Entity.State != GoodsState.Locked)
            LiftCloud(_goodsLockedEffect);
        if (Entity.State != GoodsState.Unactivated)
            LiftCloud(_goodsUnactivatedEffect);
        GameObjectView? cloud = Entity.State switch
        {
            GoodsState.Locked => await _goodsLockedEffect.Rent(),
            GoodsState.Unactivated => await _goodsUnactivatedEffect.Rent(),
            _ => null,
        };
        if (cloud == null)
            return;
        int size = Entity.GetIntProperty(GoodsPropertyType.Size);
        cloud.PlaceToParent(Transform, worldPositionStays: false);
        cloud.SetScale(new(size, size, 1));
        cloud.SetLocalPosition(new(GoodsDef.CenterOffsetScene * size, 0));
    }

    public void RecycleGoodsLockedEffect() => _goodsLockedEffect.Return();

    public void RecycleGoodsUnactivatedEffect() => _goodsUnactivatedEffect.Return();

    /// <summary>Fades the cloud out and returns it to its pool.</summary>
    private void LiftCloud<T>(Borrowed<T> cloud)
        where T : GameObjectView
    {
        cloud.View?.Object.FadeAway(Transform.Parent, CloudEndScale, CloudSeconds);
        cloud.Return();
    }

    public void RecycleEffect()
    {
        RecycleGoodsLockedEffect();
        RecycleGoodsUnactivatedEffect();
    }

    /// <summary>Shows a sparkle for a few seconds below an item that has just been dropped.</summary>
    public async Task PlayDroppedEffect()
    {
        if (await _droppedEffect.Rent() is not { } sparkle)
            return;
        sparkle.PlaceToParent(Transform, worldPositionStays: false);
        sparkle.SetLocalPosition(new(GoodsDef.CenterOffsetScene, 0));
        AttachTimer(DroppedEffectSeconds, _droppedEffect.Return);
    }

    /// <summary>Returns false when the glow was stopped while the plate was loading.</summary>
    public async Task<bool> PlayGlowAnim(string glowName)
    {
        if (Transform == null || await _baseView.Rent() is not { } plate)
            return false;
        plate.SetScale(new(_size, _size, 0));
        plate.PlaceToParent(Transform, worldPositionStays: false);
        plate.PlayGlowAnim(glowName);
        return true;
    }

    public void StopGlowAnim()
    {
        _baseView.View?.StopGlowAnim();
        _baseView.Return();
    }
}
