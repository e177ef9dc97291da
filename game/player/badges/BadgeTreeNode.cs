namespace Hotfix.Game.Modules;

/// <summary>
/// One badge. A leaf shows its own value. A node with children shows their sum, and keeps its own value for when it has none.
/// </summary>
public sealed class BadgeTreeNode(string badgeId, Action<BadgeTreeNode>? onChange = null) : IDisposable
{
    private readonly Dictionary<string, BadgeTreeNode> _children = [];
    private readonly HashSet<BadgeTreeNode> _parents = [];
    private Action<BadgeTreeNode>? _onNodeChange = onChange;
    private int _value;

    public string GetID() => badgeId;

    public IReadOnlyCollection<BadgeTreeNode> GetChildren() => _children.Values;

    public IReadOnlyCollection<BadgeTreeNode> GetParents() => _parents;

    public int GetValue()
    {
        if (_children.Count == 0)
            return _value;
        int sum = 0;
        foreach (var child in _children.Values)
            sum += child.GetValue();
        return sum;
    }

    /// <summary>Sets the value of a leaf; throws for a node with children.</summary>
    public void SetValue(int value)
    {
        if (_children.Count > 0)
            throw new InvalidOperationException($"Cannot change value of non-leaf node：{badgeId}");
        SetRawValue(value);
    }

    /// <summary>Sets the node's own value even if it has children. It takes effect when they are gone.</summary>
    public void SetRawValue(int value)
    {
        if (_value == value)
            return;
        _value = value;
        _onNodeChange?.Invoke(this);
    }

    public BadgeTreeNode AddChild(BadgeTreeNode node)
    {
        if (!_children.TryAdd(node.GetID(), node))
            throw new InvalidOperationException($"Children duplicated：{node.GetID()}");
        node._parents.Add(this);
        _onNodeChange?.Invoke(this);
        return node;
    }

    public BadgeTreeNode AddChild(string childId) => AddChild(new BadgeTreeNode(childId, _onNodeChange));

    public BadgeTreeNode? GetChild(string childId) => _children.GetValueOrDefault(childId);

    public BadgeTreeNode GetOrAddChild(string childId) => GetChild(childId) ?? AddChild(childId);

    /// <summary>False when there is no such child.</summary>
    public bool RemoveChild(string childId)
    {
        if (!_children.Remove(childId, out var child))
            return false;
        child._parents.Remove(this);
        _onNodeChange?.Invoke(this);
        return true;
    }

    public void RemoveFromParents()
    {
        foreach (var parent in _parents.ToArray())
            parent.RemoveChild(badgeId);
    }

    /// <summary>Drops the links to other nodes and stops reporting changes.</summary>
    public void Dispose()
    {
        _onNodeChange = null;
        _children.Clear();
        _parents.Clear();
    }

    public override string ToString() => badgeId;
}
