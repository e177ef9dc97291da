namespace GameEngine;

/// <summary>The sort key of a renderer or canvas on the board; a greater key is drawn in front.</summary>
internal readonly record struct DrawOrder(Component Thing, float Order, float Ground, float Front, int Tree) : IComparable<DrawOrder>
{
    private const float OrdersPerLayer = 100000;

    public static DrawOrder Of(Renderer renderer) =>
        new(
            renderer,
            renderer.LayerIndex * OrdersPerLayer + renderer.SortingOrder,
            renderer.SortRoot?.Transform.Position.Y ?? float.MaxValue,
            renderer.Front,
            renderer.TreeIndex
        );

    public static DrawOrder Of(Canvas canvas) =>
        new(
            canvas,
            canvas.LayerIndex * OrdersPerLayer + canvas.SortingOrder,
            canvas.StandsAmongItems ? canvas.Transform.Position.Y : float.MinValue,
            float.MaxValue,
            canvas.TreeIndex
        );

    public static DrawOrder Of(Component thing) =>
        thing switch
        {
            Canvas canvas => Of(canvas),
            Renderer renderer => Of(renderer),
            _ => default,
        };

    public int CompareTo(DrawOrder other) =>
        Order != other.Order ? Order.CompareTo(other.Order)
        : Ground != other.Ground ? other.Ground.CompareTo(Ground) // the higher on the screen, the further back
        : Front != other.Front ? Front.CompareTo(other.Front)
        : Tree - other.Tree;
}
