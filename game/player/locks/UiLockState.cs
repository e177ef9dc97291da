namespace Hotfix.Game.Modules;

/// <summary>The lock of a button. Its condition is a goods id, area, task or level, depending on the trigger type.</summary>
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
