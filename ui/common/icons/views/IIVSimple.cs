using GameEngine;

namespace Hotfix.Game.UI.Common.ItemIcon.Views;

/// <summary>The icon view of a sprite given by its path.</summary>
[Asset("Assets/Bundles/UI/UICommon/ItemIcon/Prefabs/Views/SimpleIcon.prefab", loadSync: true)]
public sealed class IIVSimple : ItemIconView
{
    protected override Task<bool> OnRefresh(object? context = null)
    {
        ImageIcon.Sprite = LoadAsset<Sprite>(ItemContext.IconPath ?? "");
        return base.OnRefresh(context);
    }
}
