/*
 * Looks up the picture file of the context's resource type and loads it from the common UI folder.
 */
using GameEngine;
using Ostrel.Core.Utils;

namespace Hotfix.Game.UI.Common.ItemIcon.Views;

/// <summary>The icon view of a resource, such as gold or energy.</summary>
[Asset("Assets/Bundles/UI/UICommon/ItemIcon/Prefabs/Views/ResourceIcon.prefab", loadSync: true)]
public sealed class IIVResource : ItemIconView
{
    protected override Task<bool> OnRefresh(object? context = null)
    {
        // A type without a picture makes the refresh report false and skips the base refresh.
        if (!ResourceDef.ResourceIcons.TryGetValue(ItemContext.ResourceType, out string? file))
            return Task.FromResult(false);
        ImageIcon.Sprite = LoadAsset<Sprite>(PathUtils.Combine(PathDef.UICommonDir, file));
        return base.OnRefresh(context);
    }
}
