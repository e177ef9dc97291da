namespace Hotfix.Game.Modules;

/// <summary>Keeps the value of one red dot: at each of its events it asks another module again.</summary>
/// <param name="node">The dot, which has no others below it.</param>
/// <param name="context">The entry that the dot stands for; null for a fixed dot.</param>
public abstract class BadgeTrigger(BadgeTreeNode node, object? context) : BadgeListener
{
    public void InitialLoad() => node.SetValue(GetValue());

    public override void OnEvent(IEvent e) => node.SetValue(GetValue());

    /// <summary>What a dot may show beside its value. None of the game's dots shows more.</summary>
    public virtual object? GetCustomValue() => null;

    protected abstract int GetValue();

    protected T GetContext<T>() => (T)context!;
}
