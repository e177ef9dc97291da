namespace Hotfix.Game.Modules;

/// <summary>Keeps a branch of the badge tree in sync with a list of another module.</summary>
public abstract class BadgeTreeBuilder(BadgeTree tree) : BadgeListener
{
    protected BadgeTree Tree { get; } = tree ?? throw new ArgumentNullException(nameof(tree));

    public abstract void BuildTree();
}
