namespace GameEngine;

/// <summary>The sort key of a renderer or canvas on the board; a greater key is drawn in front.</summary>
internal readonly record struct DrawOrder(BoardPart Part, float Order, float Ground, float Front, int Tree) : IComparable<DrawOrder>
{
    private const float OrdersPerLayer = 100000;

    public DrawOrder(BoardPart part, int layer, int order, float ground, float front)
        : this(part, layer * OrdersPerLayer + order, ground, front, part.TreeIndex) { }

    public int CompareTo(DrawOrder other) =>
        Order != other.Order ? Order.CompareTo(other.Order)
        : Ground != other.Ground ? other.Ground.CompareTo(Ground) // the higher on the screen, the further back
        : Front != other.Front ? Front.CompareTo(other.Front)
        : Tree - other.Tree;
}
