using System.Numerics;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.UI.Activities;

/// <summary>The elves that float over a board, one for each bubble of points that a festival holds.</summary>
public sealed class BoardElves(BoardScene board)
{
    /// <summary>An entry is null while its view is still loading.</summary>
    private readonly Dictionary<ActivityElfContext, ActivityElf?> _elves = [];

    /// <summary>Creates an elf at a local position of the board's high canvas.</summary>
    public async Task CreateActivityElf(ActivityElfContext context, Vector3 position)
    {
        if (!_elves.TryAdd(context, null))
        {
            Logger.Warning(LogTagDef.View, "ElfDic has elfView! Elf bubble id is {0}", context.BubbleId);
            return;
        }
        if (await board.CreateSubView<ActivityElf>(board.UIObjectHigh, context) is not { } elf)
            _elves.Remove(context);
        else if (!_elves.ContainsKey(context)) // cleared meanwhile
            elf.Recycle();
        else
        {
            _elves[context] = elf;
            elf.SetLocalPosition(position);
            elf.SaveLocalPosition();
        }
    }

    public Task Burst(ActivityElfContext context) =>
        _elves.Remove(context, out var elf) && elf != null ? elf.OnRecycle() : Task.CompletedTask;

    /// <summary>Recycles the elves of one festival, or of all, without the burst.</summary>
    public void RecycleAllActivityElf(int? activityId = null)
    {
        foreach (var context in _elves.Keys.Where(context => context.ActivityId == (activityId ?? context.ActivityId)).ToList())
            if (_elves.Remove(context, out var elf))
                elf?.Recycle();
    }
}
