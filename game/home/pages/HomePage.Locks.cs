using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Home;

// Buttons and counters are unlocked as the player progresses. Each locked one has a trigger that waits for its condition.
public abstract partial class HomePage
{
    internal readonly PageButtons Buttons = new();

    /// <summary>The lockable elements of this page.</summary>
    protected readonly Dictionary<UiBlockType, SceneObject> UiLockDic = [];

    private readonly UiBlockingModule _blockingModule = GetModule<UiBlockingModule>();

    /// <summary>Fills <see cref="UiLockDic"/>.</summary>
    protected virtual void InitUIDic() => UiLockDic.Clear();

    private void InitUIBocking()
    {
        foreach (var state in _blockingModule.GetAllLockState(SceneModule.CurrentSceneId))
        {
            if (!UiLockDic.TryGetValue((UiBlockType)state.Id, out var element))
                continue;
            Buttons.Hide(element, HideReason.Locked, !state.IsUnLocked());
            if (!state.IsUnLocked())
                RegisterUiTrigger(state);
        }
    }

    /// <summary>An element with any other kind of condition stays hidden until the page opens again.</summary>
    private void RegisterUiTrigger(UiLockState state)
    {
        UniversalTriggerArgs? args = state.TriggerType switch
        {
            TriggerTypeDef.SceneLevelUp => new UTASceneLevelUp(SceneModule.CurrentSceneId, state.Condition),
            TriggerTypeDef.GetNewGoods => new UTAGetNewGoods(state.Condition),
            TriggerTypeDef.ActiveSpecifiedArea => new UTAActiveSpecifiedArea(state.Condition),
            TriggerTypeDef.GetMainTask => new UTAGetMainTask(state.Condition),
            _ => null,
        };
        if (args != null)
            AddTrigger(state.TriggerType, args, new UTHFunctor(trigger => OnUnlockUI(trigger, (UiBlockType)state.Id)));
    }

    private void OnUnlockUI(IUniversalTrigger trigger, UiBlockType id)
    {
        if (UiLockDic.GetValueOrDefault(id) is not { IsDestroyed: false } element)
            return;
        Buttons.Hide(element, HideReason.Locked, false);
        element.Transform.LocalScale = Vector3.Zero;
        element.Transform.TweenLocalScale(1, .4f).Eased(Ease.Over);
        _blockingModule.ChangeLockState(id, true);
        TriggerModule.RemoveTrigger(trigger);
    }
}
