using Hotfix.Game.Modules;

namespace Tests.Players.Journey;

/// <summary>Counts the windows, lessons and stories that open by themselves.</summary>
internal sealed class Interruptions(WholeGame game)
{
    private const int Minutes = 5;

    private readonly List<int> _counts = [];
    private double _latest = double.NegativeInfinity;

    /// <summary>Call it in each turn. True when something has opened by itself since the last one.</summary>
    public bool Update()
    {
        double latest = game.Module<UniversalTriggerModule>().LastWindowAt;
        if (latest == _latest)
            return false;
        _latest = latest;
        int span = (int)Sessions.PlayedUntil(game.World.Time.Now).TotalMinutes / Minutes;
        while (_counts.Count <= span)
            _counts.Add(0);
        _counts[span]++;
        return true;
    }

    public override string ToString() => $"windows that opened by themselves, in each {Minutes} minutes: {string.Join(' ', _counts)}";
}
