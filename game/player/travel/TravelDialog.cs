/*
 * Fills the four travel entries and then narrows the dialog so that hidden ones leave no empty
 * space.
 */
using GameEngine;

namespace Hotfix.Game.UI.Travel;

/// <summary>The islands to which the player may travel.</summary>
[Asset("Assets/Bundles/UI/UIView/Travel/Prefabs/TravelDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class TravelDialog : ChoicePanel
{
    /// <summary>The width of an entry with its gap.</summary>
    private const float EntryWidth = 294;

    [Component("SafeArea")]
    public RectTransform SafeArea = null!;

    [SubView("SafeArea/ScrollView/Viewport/Content/TravelItem${range}", 1, 4)]
    public List<TravelItem> TravelItems = null!;

    [ComponentEvent("SafeArea/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("Image", ViewEventType.ButtonClick)]
    public Task OnCloseClick() => ClosePanel();

    protected override Task<bool> OnOpen(object? context)
    {
        // Index counts from 0 but entries are numbered from 1, as in the SubView range.
        foreach (var (i, item) in TravelItems.Index())
            item.SetData(i + 1);
        // Visible is read only after every SetData call. With two of four entries hidden, the
        // width shrinks by 2 * 294 = 588.
        SafeArea.SetWidth(SafeArea.Size.X - EntryWidth * TravelItems.Count(item => !item.Visible));
        return base.OnOpen(context);
    }
}
