namespace Hotfix.Game.Modules;

/// <summary>A dish that an islander has ordered.</summary>
public sealed class OrderDetails
{
    public int Id { get; init; }

    /// <summary>Goods id of the dish.</summary>
    public int Recipe { get; init; }
}
