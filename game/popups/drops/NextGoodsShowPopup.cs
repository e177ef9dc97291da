using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Shows the goods that replace a felled tree; a tap replaces it. Open it with the item.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/NextGoodsShowPopup.prefab")]
public sealed class NextGoodsShowPopup : ItemPopup
{
    [Component("PanelBG/ImageIcon")]
    public UIImage ImageIcon = null!;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private Action? _actionCliamedHandle;

    /// <summary>The callback runs just before the tree is replaced.</summary>
    public void SetGoodsRewardClickHandle(Action handle) => _actionCliamedHandle = handle;

    public async Task UpdateView()
    {
        if (Entity.GetIntProperty(GoodsPropertyType.FelledId) is > 0 and var next)
            ImageIcon.Sprite = await LoadAssetAsync<Sprite>(GoodsUtils.GetGoodsResourcesPath(next));
    }

    [ComponentEvent("PanelBG", ViewEventType.ButtonClick)]
    public void OnPanelClick()
    {
        _actionCliamedHandle?.Invoke();
        _goodsModule.DestroyCurrentEntityAndCreateNextGoods(Entity);
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        await UpdateView();
        return true;
    }
}
