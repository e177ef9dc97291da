/*
 * Holds the one log tag that the patch classes share.
 */
using Ostrel.Core.Loggers;

namespace Ostrel.Core.Patch;

public static class PatchConst
{
    public static readonly LogTag LogTag = new("Patch");
}
