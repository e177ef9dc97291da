using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Celebrates a merge of five or more items. The clip starts whenever the popup is shown.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/SuperMergePopup.prefab")]
public sealed class SuperMergePopup : UIObject
{
    private const string AnimName = "SuperMerge";

    [Component("PanelContent/TextValue")]
    public UIText TextValue = null!;

    [Component("/")]
    public Animation Animation = null!;

    public void SetSuperMergeType(SuperMergeType type)
    {
        if (type is >= SuperMergeType.SuperMerge5 and <= SuperMergeType.SuperMerge20)
            TextValue.Value = $"{(int)type * MergeDef.BestMergeCount}";
    }

    /// <summary>The clip's length in seconds.</summary>
    public float GetClipLength() => Animation.Find(AnimName)?.Length ?? 0;
}
