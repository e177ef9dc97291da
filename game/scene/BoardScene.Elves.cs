/*
 * Turns activity events into calls on one BoardElves object, which creates and removes the elves
 * of this scene. Creation takes the position from the activity's bubble table, either for one
 * bubble after a delay or for all bubbles at once. Removal goes by a single elf or by a whole
 * activity id.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Activities;

namespace Hotfix.Game.Scenes.Board;

// The elves of festivals.
public abstract partial class BoardScene
{
    /// <summary>
    /// Created on first use and then kept, so all handlers work on the same set of elves.
    /// </summary>
    private BoardElves Elves => field ??= new(this);

    [Event(EventIdDef.CreateActivityElf)]
    public async Task OnCreateActivityElf(IEvent e)
    {
        if (!e.TryGetContext<CreateActivityElfContext>(out var wanted))
            return;
        await Delay(wanted.Delay);
        // Looked up after the delay, because the activity may have closed meanwhile. The indexer
        // requires the id to be present; a missing bubble is skipped quietly.
        var activity = GetModule<ActivityModule>().ActDic[wanted.ElfContext.ActivityId];
        if (activity.State == ActivityStateType.Open && activity.BubbleDic.TryGetValue(wanted.ElfContext.BubbleId, out var bubble))
            await Elves.CreateActivityElf(wanted.ElfContext, new(bubble.PosX, bubble.PosY, 0));
    }

    [Event(EventIdDef.CreateAllActivityElf)]
    public void OnCreateAllActivityElf(IEvent e)
    {
        if (!e.TryGetContext<ActivityObj>(out var activity))
            return;
        foreach (var bubble in activity.BubbleDic.Values)
            Elves.CreateActivityElf(new(activity.ActivityId, bubble.Index), new(bubble.PosX, bubble.PosY, 1)).Forget();
    }

    [Event(EventIdDef.RecycleActivityElf)]
    public Task OnRecycleActivityElf(IEvent e) => e.TryGetContext<ActivityElfContext>(out var elf) ? Elves.Burst(elf) : Task.CompletedTask;

    [Event(EventIdDef.ActivityRefresh)]
    public void OnActivityRefresh(IEvent e)
    {
        // Other states leave the elves alone, and an unknown id gives null, which does not equal
        // Over. OnClearActivityElf removes them whatever the state.
        if (e.TryGetContext(out int actId) && GetModule<ActivityModule>().ActDic.GetValueOrDefault(actId)?.State == ActivityStateType.Over)
            Elves.RecycleAllActivityElf(actId);
    }

    [Event(EventIdDef.ClearActivityElf)]
    public void OnClearActivityElf(IEvent e)
    {
        if (e.TryGetContext(out int actId))
            Elves.RecycleAllActivityElf(actId);
    }
}
