using GameEngine;
using Hotfix.Game.Scenes.Board;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Announces a new level of the Star Hall. Open it with a <see cref="LevelUpContext"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/LevelUpPopup.prefab")]
public sealed class LevelUpPopup : UIObject
{
    private const string AnimName = "Popup1";

    [Component("PanelContent/Text")]
    public UIText Text = null!;

    [Component("/")]
    public Animation Animation = null!;

    /// <summary>The clip's length in seconds.</summary>
    public float GetClipLength() => Animation.Find(AnimName)?.Length ?? 0;

    protected override Task<bool> OnOpen(object? context)
    {
        var hall = (LevelUpContext)context!;
        Text.Value = LocalizationUtils.GetLocalizedText(
            "ID_EXHIBITION_LEVEL__UP",
            LocalizationUtils.GetLocalizedText(hall.Name),
            hall.Level
        );
        return base.OnOpen(context);
    }
}
