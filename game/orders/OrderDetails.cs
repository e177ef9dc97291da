namespace Hotfix.Game.Modules;

/// <summary>A dish that an islander has ordered.</summary>
public sealed class OrderDetails
{
    public int Id { get; init; }
}
