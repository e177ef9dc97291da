/*
 * Joins a command log on the left with three tabbed button lists on the right. Typed lines go to
 * GMModule.ExecCommand, and the line and its result message are added to a string builder that
 * UpdateContext copies to the screen. OnOpen sets up the lists, which then call SetCmdItem, or
 * LoadCmdItem on the third page, for the buttons they enable. A click on a button looks up its
 * index among the module's custom commands, starts the action and closes the window.
 */
using System.Text;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.GM;

/// <summary>The developer's console: a command line with its log, and the same buttons in each of the three kinds of lists.</summary>
[Asset("Assets/Bundles/UI/UIView/GM/Prefabs/GMWindow.prefab")]
[UIView(UILevel.Window, fullScreen: true)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class GMWindow : UIPanel
{
    private const string Pages = "SafeArea/PanelRight/Pages/";
    /// <summary>
    /// Far more than there are commands; the remaining buttons show their index and do nothing when
    /// clicked.
    /// </summary>
    private const int ButtonCount = 1000;

    /// <summary>The third page simulates slow loading: each further batch of buttons arrives after a delay.</summary>
    private const int BatchSize = 50,
        BatchMilliseconds = 2000;

    public static readonly string Welcome = "Welcome to Game Manager System" + Environment.NewLine;

    [Component("SafeArea/PanelLeft/PanelText/TextContent")]
    public UIText TextContent = null!;

    [Component("SafeArea/PanelLeft/InputField")]
    public UIInputField InputField = null!;

    [Component("SafeArea/PanelRight/TabUIButtonGroup")]
    public UIButtonGroup TabButtons = null!;

    [GameObject(Pages + "ScrollView${range}", 1, 3)]
    public List<SceneObject> ScrollViews = null!;

    [SubView(Pages + "ScrollView1/Viewport/Content")]
    public UILayoutGroup<GMButton> LayoutGroup1 = null!;

    [SubView(Pages + "ScrollView2/Viewport/Content")]
    public UIGridLayoutGroupWithBanner<GMButton, GMButtonBanner> LayoutGroup2 = null!;

    [SubView(Pages + "ScrollView3/Viewport/Content")]
    public UILayoutGroupV2<GMButton> LayoutGroup3 = null!;

    [GameObject(Pages + "ScrollView3/Viewport/Content/Loading")]
    public SceneObject LG3LoadingPrototype = null!;

    [GameObject(Pages + "ScrollView3/Viewport/Content/Prototype")]
    public SceneObject LG3ItemPrototype = null!;

    private readonly GMModule _gmModule = GetModule<GMModule>();
    private readonly StringBuilder _stringBuilder = new(Welcome);
    /// <summary>
    /// Buttons below this index load without delay; LoadCmdItem raises it batch by batch.
    /// </summary>
    private int _loadedButtons = BatchSize;

    [ComponentEvent("SafeArea/PanelLeft/InputField/ButtonSend", ViewEventType.ButtonClick)]
    public void OnSendClick()
    {
        _stringBuilder.AppendLine(InputField.Text);
        bool isDone = _gmModule.ExecCommand(InputField.Text);
        // Must follow ExecCommand, which sets the message that is read here.
        _stringBuilder.AppendLine(_gmModule.GetMessage());
        InputField.Text = "";
        UpdateContext();
        // Both conditions are needed: a line with an unknown key is refused before NeedToClose is
        // cleared, so the flag may still stem from an earlier command.
        if (isDone && _gmModule.NeedToClose)
            Recycle();
    }

    [ComponentEvent("SafeArea/PanelLeft/ButtonHelp", ViewEventType.ButtonClick)]
    public void OnHelpClick()
    {
        _stringBuilder.AppendLine(_gmModule.GetHelpMessage());
        UpdateContext();
    }

    [ComponentEvent("SafeArea/PanelLeft/ButtonClear", ViewEventType.ButtonClick)]
    public void OnClearClick()
    {
        _stringBuilder.Clear().Append(Welcome);
        UpdateContext();
    }

    [ComponentEvent("SafeArea/PanelLeft/ButtonBack", ViewEventType.ButtonClick)]
    public void OnBackClick() => Recycle();

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        UpdateContext();
        TabButtons.OnSelectedChanged.Add(ShowPage);
        // Indices start at 0, so this selects the third page. The direct call makes the pages
        // match the selection whether or not the assignment raises the event; running ShowPage
        // twice changes nothing.
        ShowPage(TabButtons.SelectedIndex = 2);

        // The callbacks are set before the item count and the rebuild, so they are in place when
        // the first buttons are enabled.
        LayoutGroup1.SetItemEnabledAction(SetCmdItem);
        LayoutGroup1.SetItemDisabledAction(ShowIndex);
        LayoutGroup1.ItemCount = ButtonCount;
        LayoutGroup1.ForceRebuildItems(immediately: false);

        LayoutGroup2.SetItemEnabledAction(SetCmdItem);
        LayoutGroup2.SetItemDisabledAction(ShowIndex);
        LayoutGroup2.SetBannerEnabledAction((banner, index) => banner.Open(index));
        LayoutGroup2.SetBannerIndex([0, 3, 13, 20, 33, 60, 82, 134, 221, 333, 412, 555, 666, 717, 892, 999, 1000]);
        LayoutGroup2.ItemCount = ButtonCount;
        LayoutGroup2.ForceRebuildItems(immediately: false);

        LayoutGroup3.SetItemPrototype(LG3ItemPrototype);
        LayoutGroup3.SetLoadingItemPrototype(LG3LoadingPrototype);
        // The only list that goes through LoadCmdItem and so shows its loading prototype's use.
        LayoutGroup3.SetItemEnabledAction(LoadCmdItem);
        LayoutGroup3.SetItemDisabledAction(ShowIndex);
        LayoutGroup3.ItemCount = ButtonCount;
        LayoutGroup3.ForceRebuildItems();
        return true;
    }

    private void UpdateContext() => TextContent.Value = _stringBuilder.ToString();

    private void ShowPage(int selected)
    {
        foreach (var (index, page) in ScrollViews.Index())
            page.Active = index == selected;
    }

    /// <summary>
    /// Removes a command's label from a button that leaves the visible range.
    /// </summary>
    private static void ShowIndex(GMButton item, int index) => item.SetText($"{index}");

    private async Task<bool> LoadCmdItem(GMButton item, int index)
    {
        if (index >= _loadedButtons)
        {
            // Raised before the wait, so only the first button of a batch is delayed. Index 50
            // lifts the limit from 50 to 100 and waits two seconds; 51 to 99 then pass the check
            // at once.
            _loadedButtons += BatchSize;
            await Wait.Milliseconds(BatchMilliseconds, GetDestroyCancellationToken());
        }
        return await SetCmdItem(item, index);
    }

    private async Task<bool> SetCmdItem(GMButton item, int index)
    {
        // An index without a command yields a default tuple whose label is null. It becomes an
        // empty string, for which the button shows its index.
        if (!await item.Open((index, _gmModule.CustomCmdButtons.GetValueOrDefault(index).Label ?? "")))
            return false;
        item.SetClickHandler(OnGroupItemClicked);
        return true;
    }

    private void OnGroupItemClicked(int index)
    {
        // Buttons without a command leave the window open.
        if (!_gmModule.CustomCmdButtons.TryGetValue(index, out var button))
            return;
        // Started but not awaited, so the window closes at once while a long action such as
        // RunAllPlots goes on in the module.
        button.Action().Forget();
        Recycle();
    }
}
