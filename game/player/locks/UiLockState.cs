namespace Hotfix.Game.Modules;

/// <summary>A button that appears once its condition is met: a goods, an area, a task or a level, by the kind of trigger.</summary>
public sealed class UiLockState(int id, TriggerTypeDef triggerType, int condition)
{
    private bool _state;

    /// <summary>A <see cref="UiBlockType"/>.</summary>
    public int Id { get; } = id;
    public TriggerTypeDef TriggerType { get; } = triggerType;
    public int Condition { get; } = condition;

    public void ChangeState(bool isUnlocked) => _state = isUnlocked;

    public bool IsUnLocked() => _state;
}
