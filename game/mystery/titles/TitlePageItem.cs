/*
 * Shows a title's name in the tab list of TitlePanel and reports taps to the panel. OnOpen turns
 * the index into a title through TitleModule; the panel then sets the click callback and switches
 * Button.Selected, which the tab itself only clears on opening. The worn mark follows the event
 * that TitleModule.SetWearTitle dispatches.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Badge;
using Ostrel.UI;

namespace Hotfix.Game.UI.Mystery;

/// <summary>The tab of one title; the worn one carries a mark. Open it with the title's index.</summary>
[Asset("Assets/Bundles/UI/UIView/Title/Prefabs/TitlePageItem.prefab")]
public sealed class TitlePageItem : UIItem
{
    [Component("/")]
    public UIButton Button = null!;

    [Component("TextName")]
    public UIText TextName = null!;

    [Component("Selected/TextNameSelected")]
    public UIText TextNameSelected = null!;

    [Component("TextNameDisabled")]
    public UIText TextNameDisabled = null!;

    [Component("Worn")]
    public Transform Worn = null!;

    [SubView("Badge")]
    public BadgeViewV1 Badge = null!;

    private readonly TitleModule _titleModule = GetModule<TitleModule>();
    private TitleContext _titleContext = null!;
    private int _buttonIndex = -1;
    private Action<TitlePageItem, int>? _clickFunc;

    /// <summary>
    /// Needs _titleContext, which stays null until OnOpen has accepted an index.
    /// </summary>
    private bool IsWorn => _titleModule.WearTitleNumber == _titleContext.Number;

    /// <summary>Sets the callback for a tap on the tab while it is not selected.</summary>
    public void SetClickFunc(Action<TitlePageItem, int> clickFunc) => _clickFunc = clickFunc;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public void OnClick()
    {
        // A tap on the selected tab is dropped, so the panel doesn't rebuild the title that it
        // already shows.
        if (!Button.Selected)
            _clickFunc?.Invoke(this, _buttonIndex);
    }

    [Event(EventIdDef.ViceIslandTitleChange)]
    public void OnTitleChange(IEvent e)
    {
        // Open tabs get this event whichever title changed, so the tab that loses the mark hides
        // it and the new one also plays the animation.
        Worn.Object.Active = IsWorn;
        if (IsWorn)
            AnimationUtils.ResetThenPlayByName(Worn, TitlePanel.BtnScaleAni);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        // An index at or past the title count gives null, and the tab refuses to open.
        if (context is not int index || _titleModule.GetTitleContext(index) is not { } title)
        {
            Logger.Error(LogTagDef.View, "TitlePageItem OnOpen invalid context!");
            return Task.FromResult(false);
        }
        (_buttonIndex, _titleContext) = (index, title);
        TextName.Value = TextNameSelected.Value = TextNameDisabled.Value = LocalizationUtils.GetLocalizedText(title.Name);
        Button.Selected = false;
        Worn.Object.Active = IsWorn;
        Badge.SetContext(BadgeUtils.CombineBadgeId(BadgeIdDef.TitleListItem, title.Number));
        return base.OnOpen(context);
    }
}
