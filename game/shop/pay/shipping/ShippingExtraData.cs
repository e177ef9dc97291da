using System.Numerics;

namespace Hotfix.Game.Modules;

/// <summary>How goods that were paid for arrive: over the board, or in a bubble at a world position of the window that sold them.</summary>
public readonly record struct ShippingExtraData(bool ShipToUI, Vector3 Position)
{
    public static ShippingExtraData Default => default;
    public static ShippingExtraData ToDefaultUI => ToUI(Vector3.Zero);

    public static ShippingExtraData ToUI(Vector3 position) => new(ShipToUI: true, position);
}
