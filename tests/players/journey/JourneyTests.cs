using Hotfix.Common.Constant;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey;

public sealed class JourneyTests
{
    /// <summary>The player follows the game's own hints. The rest of the journey is too long for a test: see the command "journey" in docs/testing.md.</summary>
    [Fact]
    public void The_first_evening_leads_to_Lamp_Hill()
    {
        const int LampHill = 1012;
        using var journey = new Journey(seed: 1, TextWriter.Null, habit: Habit.Hints);
        journey.Play(until: Sessions.EndOfFirstEvening);
        var areas = journey.Game.Module<AreaModule>();
        Assert.Equal(AreaState.Activated, areas.GetArea(SceneDef.MainSceneId, LampHill)!.State);
        Assert.InRange(journey.Game.Module<NpcModule>().NpcCount, 2, 4);
    }
}
