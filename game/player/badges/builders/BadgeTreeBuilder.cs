namespace Hotfix.Game.Modules;

/// <summary>Keeps a part of the tree of red dots in step with a list of another module.</summary>
public abstract class BadgeTreeBuilder(BadgeTree tree) : BadgeListener
{
    protected BadgeTree Tree { get; } = tree ?? throw new ArgumentNullException(nameof(tree));

    public abstract void BuildTree();
}
