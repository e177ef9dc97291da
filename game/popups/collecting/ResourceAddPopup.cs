using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>A gained resource and its amount, rising from the board. The clip starts whenever the popup is shown.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/ResourceAddPopup.prefab")]
public sealed class ResourceAddPopup : UIObject
{
    private const string AnimName = "Popup";

    [Component("PanelContent/ImageIcon")]
    public UIImage ImageIcon = null!;

    [Component("PanelContent/TextAdd")]
    public UIText TextAdd = null!;

    [Component("/")]
    public Animation Animation = null!;

    public void SetAddCount(int count) => TextAdd.Value = $"{count}";

    /// <summary>Festival islands have an energy of their own.</summary>
    public void SetResourceType(ResourceType type)
    {
        if (type == ResourceType.Power && SceneDef.IsActivityScene(GetModule<SceneModule>().CurrentSceneId))
            type = ResourceType.ActivityPower;
        if (ResourceDef.ResourceIcons.TryGetValue(type, out string? icon))
            ImageIcon.Sprite = LoadAsset<Sprite>(PathDef.UICommonDir + icon);
    }

    /// <summary>The clip's length in seconds.</summary>
    public float GetClipLength() => Animation.Find(AnimName)?.Length ?? 0;
}
