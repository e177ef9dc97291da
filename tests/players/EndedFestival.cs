using Clientproto;
using Hotfix.Common.Constant;

namespace Tests.Players;

/// <summary>What the end of the Wind Festival may change between a saved state and the next start.</summary>
internal static class EndedFestival
{
    /// <summary>Bubbles that were left on Kite Cay move to the main island, so the saved state takes over those that were found.</summary>
    public static void AllowForBubbles(SetData saved, SetData found)
    {
        if (CountOnCay(saved) == 0 || CountOnCay(found) > 0)
            return;
        saved.SceneBubbles.Clear();
        saved.SceneBubbles.Add(found.SceneBubbles);
    }

    private static int CountOnCay(SetData state) => state.SceneBubbles.GetValueOrDefault(SceneDef.ActivitySceneIdMin)?.Bubbles.Count ?? 0;
}
