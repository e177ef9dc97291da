using System.Numerics;
using Clientproto;

namespace Hotfix.Game.Modules.Keys;

/// <summary>A little light that lies on Murmur Isle until the player sends it to a centre area.</summary>
public sealed class Key(ulong index, Vector3 localPosition)
{
    public Key(StarBubble saved)
        : this(saved.Index, new(saved.PosX, saved.PosY, saved.PosZ)) { }

    public ulong Index { get; } = index;

    /// <summary>The key's position on the canvas over the board.</summary>
    public Vector3 LocalPosition { get; set; } = localPosition;

    public StarBubble Export() =>
        new()
        {
            Index = Index,
            PosX = LocalPosition.X,
            PosY = LocalPosition.Y,
            PosZ = LocalPosition.Z,
        };
}
