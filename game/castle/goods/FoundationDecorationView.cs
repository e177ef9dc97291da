/*
 * UpdateView reads the number of placed pieces from the foundation's entity and asks GoodsModule
 * whether a further piece is available. From these two values it sets each place to built, next or
 * hidden. The entity comes from the opening context, so the view must be opened before UpdateView
 * is called.
 */
using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.Objects.Goods;

/// <summary>The four places on the foundation of a castle: what is built there, and where the next piece goes.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/FoundationDecorationView.prefab")]
public sealed class FoundationDecorationView : GameObjectView
{
    private const int PlaceCount = 4;

    [GameObject("PalacePosition${range}", 1, PlaceCount)]
    public List<SceneObject> PlacePositions = null!;

    [GameObject("PalacePosition${range}/GoodsAdd${range}", 1, PlaceCount)]
    public List<SceneObject> AddIcons = null!;

    [Component("PalacePosition${range}/Goods${range}", 1, PlaceCount)]
    public List<SpriteRenderer> PalaceGoods = null!;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    /// <summary>
    /// Assigned in OnOpen, and read by each update.
    /// </summary>
    private GoodsEntity _entity = null!;

    public void UpdateView()
    {
        int placed = _entity.GetIntProperty(GoodsPropertyType.CastleFoundationPlaceNumber);
        bool hasNext = _goodsModule.SceneContainerCastleFormula(_entity);
        // With nothing placed and no piece available, the whole decoration is hidden.
        SetActive(placed > 0 || hasNext);
        for (int place = 0; place < PlaceCount; place++)
            UpdateSinglePosition(place, placed, hasNext);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _entity = (GoodsEntity)context!;
        return base.OnOpen(context);
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        UpdateView();
        return base.OnRefresh(context);
    }

    private void UpdateSinglePosition(int place, int placed, bool hasNext)
    {
        bool isBuilt = place < placed;
        // With two pieces placed, places 0 and 1 are built, place 2 shows as the next one and
        // place 3 is hidden. Its add icon may still be set active, but stays unseen under the
        // inactive parent.
        PlacePositions[place].Active = place <= placed;
        AddIcons[place].Active = !isBuilt && hasNext && _entity.Interactive();
        PalaceGoods[place].Object.Active = isBuilt;
        // Each built place gets the same sprite, taken from the foundation's own config row.
        if (isBuilt && GoodsUtils.GetGoodsConfig(_entity.GoodsId) is { } foundation)
            PalaceGoods[place].Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(foundation.ResourceId));
    }
}
