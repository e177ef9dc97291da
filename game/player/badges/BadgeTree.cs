namespace Hotfix.Game.Modules;

/// <summary>Holds all badge nodes by id and tracks which of them have changed since the last update.</summary>
public sealed class BadgeTree : IDisposable
{
    private readonly Dictionary<string, BadgeTreeNode> _nodes = [];
    private HashSet<BadgeTreeNode> _dirtyNodes = [];
    private HashSet<BadgeTreeNode> _reportedNodes = [];

    /// <summary>Raised with a badge's id and value. The value may equal the one reported before.</summary>
    public event Action<string, int>? OnValueChange;

    /// <summary>Returns the node of this id, creating it if needed.</summary>
    public BadgeTreeNode CreateNode(string badgeId)
    {
        if (!_nodes.TryGetValue(badgeId, out var node))
            _nodes[badgeId] = node = new(badgeId, MarkNodeDirtyRecursive);
        return node;
    }

    public BadgeTreeNode? GetNode(string badgeId) => _nodes.GetValueOrDefault(badgeId);

    public BadgeTreeNode RequireNode(string badgeId) => GetNode(badgeId) ?? throw new BadgeTreeNodeNotFoundException(badgeId);

    public int GetValue(string badgeId) => badgeId == BadgeIdDef.Root ? 0 : RequireNode(badgeId).GetValue();

    public void SetValue(string badgeId, int value) => RequireNode(badgeId).SetValue(value);

    public void SetRawValue(string badgeId, int value) => RequireNode(badgeId).SetRawValue(value);

    public void Dispose()
    {
        foreach (var node in _nodes.Values)
            node.Dispose();
        _nodes.Clear();
        _dirtyNodes.Clear();
    }

    public void DestroyNode(string badgeId)
    {
        if (!_nodes.Remove(badgeId, out var node))
            return;
        node.RemoveFromParents();
        node.Dispose();
        _dirtyNodes.Remove(node);
    }

    /// <summary>Reports the changed nodes. Changes made by listeners are reported by the next update.</summary>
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
