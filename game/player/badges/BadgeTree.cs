namespace Hotfix.Game.Modules;

/// <summary>All red dots by their ids, and those that have changed since they were last reported.</summary>
public sealed class BadgeTree
{
    private readonly Dictionary<string, BadgeTreeNode> _nodes = [];
    private HashSet<BadgeTreeNode> _dirtyNodes = [];
    private HashSet<BadgeTreeNode> _reportedNodes = [];

    /// <summary>Id and value. A dot may be reported though its value is the one from before.</summary>
    public event Action<string, int>? OnValueChange;

    /// <summary>The one that is there, or a new one.</summary>
    public BadgeTreeNode CreateNode(string badgeId)
    {
        if (!_nodes.TryGetValue(badgeId, out var node))
            _nodes[badgeId] = node = new(badgeId, MarkNodeDirtyRecursive);
        return node;
    }

    public BadgeTreeNode? GetNode(string badgeId) => _nodes.GetValueOrDefault(badgeId);

    public BadgeTreeNode RequireNode(string badgeId) => GetNode(badgeId) ?? throw new BadgeTreeNodeNotFoundException(badgeId);

    public void DestroyNode(string badgeId)
    {
        if (!_nodes.Remove(badgeId, out var node))
            return;
        node.RemoveFromParents();
        _dirtyNodes.Remove(node);
    }

    /// <summary>Reports what has changed. What changes meanwhile is reported the next time.</summary>
    public void Update()
    {
        if (_dirtyNodes.Count == 0)
            return;
        (_dirtyNodes, _reportedNodes) = (_reportedNodes, _dirtyNodes);
        foreach (var node in _reportedNodes)
            OnValueChange?.Invoke(node.GetID(), node.GetValue());
        _reportedNodes.Clear();
    }

    private void MarkNodeDirtyRecursive(BadgeTreeNode node)
    {
        _dirtyNodes.Add(node);
        foreach (var parent in node.GetParents())
            MarkNodeDirtyRecursive(parent);
    }
}
