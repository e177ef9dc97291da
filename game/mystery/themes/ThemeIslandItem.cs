/*
 * Shows one task and handles its button. The dialog calls SetHandler and then Open, and OnOpen
 * derives pictures, texts and visible parts from the task's state. A click on a claimable task
 * books the claim in ThemeTaskModule, sends off the ticket and refreshes the dialog; a click on an
 * open task sends the camera to its goods and closes the dialog.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Common.ItemIcon;
using Ostrel.UI;

namespace Hotfix.Game.UI.Mystery;

/// <summary>One task of the theme dialog. Open it with its <see cref="ThemeTaskInfo"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/ThemeIsLand/Prefabs/ThemeIslandItem.prefab")]
public sealed class ThemeIslandItem : UIItem
{
    [Component("ImageBg")]
    public UIImage ImageBg = null!;

    [SubView("ItemIcon")]
    public ItemIcon ItemIcon = null!;

    [Component("TextName")]
    public UIText TextName = null!;

    [Component("TextProgress")]
    public UIText TextProgress = null!;

    [GameObject("Reward")]
    public SceneObject Reward = null!;

    [Component("Reward/ImageReward")]
    public Transform ImageReward = null!;

    [Component("Reward/TextCount")]
    public UIText TextCount = null!;

    [Component("Button")]
    public UIImage Button = null!;

    [Component("Button/TextRecv")]
    public UIText TextRecv = null!;

    [GameObject("Finished")]
    public SceneObject Finished = null!;

    private readonly ThemeTaskModule _themeTaskModule = GetModule<ThemeTaskModule>();
    private ThemeTaskInfo _data = null!;
    private Transform _pointIcon = null!;
    private Action<bool> _handler = null!;
    private Func<Task> _closeHandler = null!;

    /// <summary>Sets the target of a claim's flying ticket, and the callbacks that refresh and close the dialog.</summary>
    public void SetHandler(Transform pointIcon, Action<bool> refresh, Func<Task> close) =>
        (_pointIcon, _handler, _closeHandler) = (pointIcon, refresh, close);

    /// <summary>Claims a complete task, or shows on the board where to go on with an open one.</summary>
    [ComponentEvent("Button", ViewEventType.ButtonClick)]
    public async Task OnButtonClick()
    {
        var row = _data.ThemeTaskConfig;
        if (_data.State == TaskState.Available)
        {
            // The points must be added before SetAllRewardState compares the rewards with the
            // total, or a reward reached by this very claim would stay locked.
            _themeTaskModule.AddPoint(row.ThemeTaskID, row.Gold);
            // _data is the same object that the module holds, so its state changes here too and a
            // second click finds neither branch to run.
            _themeTaskModule.SetThemeTaskInfo(row.Id, row.ThemeTaskID, TaskState.Received);
            _themeTaskModule.SetAllRewardState(row.ThemeTaskID);
            // The two positions are read before the refresh below rebuilds the cells.
            GameEvents.Dispatch(
                EventIdDef.UIMaterialAdd,
                new UIMaterialAddEventContext(
                    ImageReward.Position,
                    _pointIcon.Position,
                    ThemeIslandImagePath.ScrollImagePath,
                    BubbleFromPart.ThemeIsland
                )
            );
            // True leaves the old total on the screen; the dialog counts up when the ticket lands.
            _handler(true);
        }
        else if (_data.State == TaskState.UnClaimable)
        {
            // Condition is the goods id of the task, the same one that OnOpen gives to the icon.
            GameEvents.Dispatch(EventIdDef.ThemeMoveCameraToGoods, row.Condition);
            await _closeHandler();
        }
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _data = (ThemeTaskInfo)context!;
        var row = _data.ThemeTaskConfig;
        bool isAvailable = _data.State == TaskState.Available;
        ImageBg.Sprite = LoadAsset<Sprite>(
            isAvailable ? ThemeIslandImagePath.AvailableImageBgPath : ThemeIslandImagePath.UnAvailableImageBgPath
        );
        // An open task keeps a working button with another look and text, since it leads to the
        // board.
        Button.Sprite = LoadAsset<Sprite>(isAvailable ? ThemeIslandImagePath.RecvBtnImagePath : ThemeIslandImagePath.UnRecvBtnImagePath);
        TextRecv.SetLocalizeId(isAvailable ? "ID_TILI_GET" : "ID_TRAVEL_BUTTON_1");
        TextName.SetLocalizeId(row.Description, row.Quantity);
        // AddProgress caps the progress at Quantity, so a merge of 3 at 4 of 5 reads as 5 of 5.
        TextProgress.SetLocalizeId("ID_AWARD_PROGRESS", _data.Progress, row.Quantity);
        TextCount.Value = row.Gold.ToString();
        Finished.Active = _data.State == TaskState.Received;
        // A claimed task shows its finished mark in place of progress, button and reward; in the
        // other two states it is the reverse.
        TextProgress.Object.Active = Button.Object.Active = Reward.Active = !Finished.Active;
        return ItemIcon.Refresh(ItemIconContext.FromConfig(ItemIconType.Goods, row.Condition, 0));
    }
}
