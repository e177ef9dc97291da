using System.Numerics;

namespace Hotfix.Game.Modules;

/// <summary>The event payload of a purchase request.</summary>
/// <param name="IconPosition">The world position of the offer's picture, where the fly effect starts.</param>
public sealed record ShopItemContext(ShopItemObj ShopItemObj, Vector3 IconPosition);
