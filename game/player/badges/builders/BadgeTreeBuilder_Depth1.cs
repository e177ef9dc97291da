namespace Hotfix.Game.Modules;

/// <summary>
/// Keeps one badge and its trigger under a fixed parent for each entry of a list. The builder's listener runs before those of its
/// triggers, so the trigger of a removed entry is not called again.
/// </summary>
public abstract class BadgeTreeBuilder_Depth1(BadgeTree tree) : BadgeTreeBuilder(tree)
{
    /// <param name="BadgeId">The id of the entry's badge.</param>
    /// <param name="UserData">The context for the entry's trigger.</param>
    protected readonly record struct BadgeBuilderContext(string BadgeId, object UserData);

    private readonly Dictionary<string, BadgeTrigger> _badgeDict = [];
    private readonly HashSet<string> _currentIds = [];

    public override void OnEvent(IEvent e)
    {
        OnPreEvent(e);
        BuildTree();
    }

    public override void BuildTree()
    {
        _currentIds.Clear();
        foreach (var (badgeId, userData) in GetBadgeContexts())
            if (_currentIds.Add(badgeId) && !_badgeDict.ContainsKey(badgeId))
                _badgeDict[badgeId] = CreateNodeAndTrigger(badgeId, userData);
        RemoveNonExistBadges();
    }

    public override void Dispose()
    {
        base.Dispose();
        _currentIds.Clear();
        RemoveNonExistBadges();
    }

    /// <summary>Runs before each rebuild that an event causes.</summary>
    protected virtual void OnPreEvent(IEvent e) { }

    protected abstract IEnumerable<BadgeBuilderContext> GetBadgeContexts();

    protected abstract string GetParentBadgeId();

    protected abstract Type GetBadgeTriggerType();

    /// <summary>Makes the contexts for entries that are identified by an integer.</summary>
    protected IEnumerable<BadgeBuilderContext> ContextsOf(IEnumerable<int> ids) =>
        ids.Select(id => new BadgeBuilderContext(BadgeUtils.CombineBadgeId(GetParentBadgeId(), id), id));

    private BadgeTrigger CreateNodeAndTrigger(string badgeId, object userData)
    {
        var node = Tree.RequireNode(GetParentBadgeId()).AddChild(Tree.CreateNode(badgeId));
        var trigger = Create<BadgeTrigger>(GetBadgeTriggerType(), "trigger", node, userData);
        trigger.InitialLoad();
        return trigger;
    }

    private void RemoveNonExistBadges()
    {
        foreach (var (badgeId, trigger) in _badgeDict)
        {
            if (_currentIds.Contains(badgeId))
                continue;
            trigger.Dispose();
            _badgeDict.Remove(badgeId);
            Tree.DestroyNode(badgeId);
        }
    }
}
