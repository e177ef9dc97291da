namespace Hotfix.Game.Modules;

/// <summary>
/// One red dot. A dot without others below it has a value of its own; any other one shows their sum, and its own value waits until it is alone
/// again.
/// </summary>
public sealed class BadgeTreeNode(string badgeId, Action<BadgeTreeNode> onChange)
{
    private readonly Dictionary<string, BadgeTreeNode> _children = [];
    private readonly HashSet<BadgeTreeNode> _parents = [];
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

    /// <summary>For a dot without others below it.</summary>
    public void SetValue(int value)
    {
        if (_children.Count > 0)
            throw new InvalidOperationException($"Cannot change value of non-leaf node：{badgeId}");
        SetRawValue(value);
    }

    /// <summary>Also when others are below it, for the time when they are gone.</summary>
    public void SetRawValue(int value)
    {
        if (_value == value)
            return;
        _value = value;
        onChange(this);
    }

    public BadgeTreeNode AddChild(BadgeTreeNode node)
    {
        if (!_children.TryAdd(node.GetID(), node))
            throw new InvalidOperationException($"Children duplicated：{node.GetID()}");
        node._parents.Add(this);
        onChange(this);
        return node;
    }

    public BadgeTreeNode AddChild(string childId) => AddChild(new BadgeTreeNode(childId, onChange));

    public BadgeTreeNode? GetChild(string childId) => _children.GetValueOrDefault(childId);

    public BadgeTreeNode GetOrAddChild(string childId) => GetChild(childId) ?? AddChild(childId);

    /// <summary>False when there is no such child.</summary>
    public bool RemoveChild(string childId)
    {
        if (!_children.Remove(childId))
            return false;
        onChange(this);
        return true;
    }

    /// <summary>Leaves all dots that it counted for.</summary>
    public void RemoveFromParents()
    {
        foreach (var parent in _parents)
            parent.RemoveChild(badgeId);
        _parents.Clear();
    }

    public override string ToString() => badgeId;
}
