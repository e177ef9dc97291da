using Hotfix.Common.Constant;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey;

/// <summary>How the player shares his time among the islands on which he still has goals.</summary>
internal sealed class Itinerary(Keeper keeper)
{
    private const int KiteCay = SceneDef.ActivitySceneIdMin;

    /// <summary>Half a session. The main island always has something to do, so the others would never get a turn without a limit.</summary>
    private static readonly TimeSpan _longestStay = TimeSpan.FromMinutes(12);

    /// <summary>An island that was left with energy is only waiting for its mine; one without needs time to refill.</summary>
    private static readonly TimeSpan _shortAbsence = TimeSpan.FromMinutes(4),
        _longAbsence = TimeSpan.FromMinutes(45);

    private readonly Dictionary<int, DateTimeOffset> _nextVisit = [];
    private DateTimeOffset _arrival;

    /// <summary>Whether it is time to leave although there is more to do. The first evening belongs to the main island.</summary>
    public bool IsStayOver =>
        !keeper.HasGoalsOn(Here)
        || Now > Sessions.EndOfFirstEvening && Now > _arrival + _longestStay && Now > Sessions.At(Now).Begin + _longestStay;

    /// <summary>The island that has waited longest among those that are worth a visit now.</summary>
    public int? Next =>
        new[] { SceneDef.MainSceneId, SceneDef.MysterySceneId, KiteCay }
            .Where(sceneId =>
                sceneId != Here && _nextVisit.GetValueOrDefault(sceneId) <= Now && IsUnlocked(sceneId) && keeper.HasGoalsOn(sceneId)
            )
            .OrderBy(_nextVisit.GetValueOrDefault)
            .Cast<int?>()
            .FirstOrDefault();

    private int Here => keeper.Game.Island.CurrentSceneId;
    private DateTimeOffset Now => keeper.Game.World.Time.Now;

    /// <summary>Call it right before a journey.</summary>
    public void NoteDeparture()
    {
        bool isBackSoon = Here == SceneDef.MainSceneId || keeper.Game.Island.HaveEnoughPhysical(4 * Chores.Work.MostEnergy);
        (_arrival, _nextVisit[Here]) = (Now, Now + (isBackSoon ? _shortAbsence : _longAbsence));
    }

    private bool IsUnlocked(int sceneId)
    {
        var travel = keeper.Game.Module<TravelModule>();
        return travel.GetSceneConfig(sceneId) is { } island && travel.IsTravelUnlock(island.Type, island.Condition);
    }
}
