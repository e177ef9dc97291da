namespace Hotfix.Game.Modules;

/// <summary>
/// Keeps one dot, with its trigger, for each entry of a list, all below one parent. It listens before its triggers do, so the trigger of an
/// entry that has gone is not asked any more.
/// </summary>
public abstract class BadgeTreeBuilder_Depth1(BadgeTree tree) : BadgeTreeBuilder(tree)
{
    /// <param name="BadgeId">The id of the entry's dot.</param>
    /// <param name="UserData">The context of its trigger.</param>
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

    /// <summary>For entries that a number names.</summary>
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
