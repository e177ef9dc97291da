namespace Game.Development;

/// <summary>The console's second tab, which is empty.</summary>
public sealed class HierarchyPanel : ConsoleBasePanel
{
    public override void Reset() { }

    public override void Refresh() { }
}
