using System.Numerics;

namespace Hotfix.Game.Modules;

/// <summary>Asks for an elf beside the item that earned its points. The delay is in milliseconds.</summary>
public sealed record CreateActivityElfContext(ActivityElfContext ElfContext, Vector2 EntityTileOrigin, int EntitySize, int Delay);
