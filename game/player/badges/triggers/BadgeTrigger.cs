namespace Hotfix.Game.Modules;

/// <summary>Recomputes the value of one badge from another module's state at each of its events.</summary>
/// <param name="node">The badge, which must be a leaf.</param>
/// <param name="context">The list entry that the badge stands for; null for a fixed badge.</param>
public abstract class BadgeTrigger(BadgeTreeNode node, object? context) : BadgeListener
{
    public void InitialLoad() => node.SetValue(GetValue());

    public override void OnEvent(IEvent e) => node.SetValue(GetValue());

    /// <summary>Extra data that a badge may show beside its value. No trigger of the game has any.</summary>
    public virtual object? GetCustomValue() => null;

    protected abstract int GetValue();

    protected T GetContext<T>() => (T)context!;
}
