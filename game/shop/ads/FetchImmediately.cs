using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>A video turns an item on the board into the goods that it holds. Open it with the item.</summary>
[Asset("Assets/Bundles/UI/UIView/CompleteImmediately/Prefabs/FetchImmediately.prefab")]
[UIView(UILevel.Window)]
public sealed class FetchImmediately : FetchDialog
{
    [Component("SafeArea/ImageBG/ImageContent/Image/ImageGoods")]
    public UIImage ImageGoods = null!;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private GoodsEntity _entity = null!;

    protected override bool HasReward => GoodsModule.GetGoods(_entity.EntityId) == _entity;

    protected override void Grant() => _goodsModule.FetchAdGoods(_entity);

    protected override Task<bool> OnOpen(object? context)
    {
        _entity = (GoodsEntity)context!;
        ImageGoods.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(_entity.GetIntProperty(GoodsPropertyType.NextId)));
        return base.OnOpen(context);
    }
}
