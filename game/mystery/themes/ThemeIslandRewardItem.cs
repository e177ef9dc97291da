/*
 * Shows the reward of one stage and passes on its claim. ThemeSliderItem fills it through SetData,
 * which must come before a click can have an effect. OnSelfClick then records the claim in
 * ThemeTaskModule, raises the event on which the dialog grants the reward, and has the dialog
 * refresh.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.ItemIcon;
using Ostrel.UI;

namespace Hotfix.Game.UI.Mystery;

/// <summary>The reward of a stage: it glows while it can be claimed, and is grey afterwards.</summary>
[Asset("Assets/Bundles/UI/UIView/ThemeIsLand/Prefabs/ThemeIslandRewardItem.prefab")]
public sealed class ThemeIslandRewardItem : UIItem
{
    [GameObject("Effect")]
    public SceneObject Effect = null!;

    [SubView("ItemIcon")]
    public ItemIcon ItemIcon = null!;

    [Component("TextCount")]
    public UIText TextCount = null!;

    [GameObject("Received")]
    public SceneObject Received = null!;

    private ThemeRewardInfo _reward;
    private TaskState _state = TaskState.UnClaimable;
    private int _themeTaskId,
        _index;
    private Action<bool> _handler = null!;

    public async Task SetData(string award, TaskState state, int themeTaskId, int index, Action<bool> refresh)
    {
        var type = ThemeTaskModule.GetRewardType(award, out int count, out int id);
        (_reward, _state, _themeTaskId, _index, _handler) = (new(Transform, id, type, count), state, themeTaskId, index, refresh);
        TextCount.Value = count.ToString();
        Effect.Active = state == TaskState.Available;
        Received.Active = state == TaskState.Received;
        await ItemIcon.Refresh(ItemIconContext.FromReward(new(type, id, 0)));
        // Called for both outcomes, so a cell that is filled again loses an earlier grey.
        ItemIcon.SetGrayed(state == TaskState.Received);
    }

    [ComponentEvent("ButtonSelf", ViewEventType.ButtonClick)]
    public void OnSelfClick()
    {
        if (_state != TaskState.Available)
            return;
        // The local state changes before anything is granted, so a second tap stops at the check
        // above.
        _state = TaskState.Received;
        GetModule<ThemeTaskModule>().SetAwardState(_themeTaskId, _index, _state);
        GameEvents.Dispatch(EventIdDef.ClickThemeReward, _reward);
        // False, because a reward adds no points and the total has no ticket to wait for.
        _handler(false);
    }
}
