using System.Numerics;

namespace Hotfix.Game.Modules;

/// <summary>An offer that the player wants.</summary>
/// <param name="IconPosition">Of its picture, in the world: from there the purchase flies.</param>
/// <param name="IsExchange">The coins that are missing are bought with diamonds.</param>
public sealed record ShopItemContext(ShopItemObj ShopItemObj, Vector3 IconPosition, bool IsExchange = false);
