using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Activities;

namespace Hotfix.Game.Scenes.Board;

// The elves of festivals.
public abstract partial class BoardScene
{
    /// <summary>From the left corner of a one-cell item to the elf at its upper right.</summary>
    private static readonly Vector2 _elfOffset = GoodsDef.PopupOffset + new Vector2(35, -35);

    private BoardElves Elves => field ??= new(this);

    [Event(EventIdDef.CreateActivityElf)]
    public async Task OnCreateActivityElf(IEvent e)
    {
        if (!e.TryGetContext<CreateActivityElfContext>(out var wanted))
            return;
        var corner = Flat(UIObjectHigh.ToLocal(GoodsLayer.ToWorld(new(wanted.EntityTileOrigin, 0))));
        var place = new Vector3(corner + _elfOffset * wanted.EntitySize, 0);
        var activities = GetModule<ActivityModule>();
        activities.SetElfPosition(wanted.ElfContext, place); // the player may leave before the elf appears
        await Delay(wanted.Delay);
        var activity = activities.ActDic[wanted.ElfContext.ActivityId];
        if (activity.State == ActivityStateType.Open && activity.BubbleDic.ContainsKey(wanted.ElfContext.BubbleId))
            await Elves.CreateActivityElf(wanted.ElfContext, place);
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
        if (
            e.TryGetContext<int>(out var actId)
            && GetModule<ActivityModule>().ActDic.GetValueOrDefault(actId)?.State == ActivityStateType.Over
        )
            Elves.RecycleAllActivityElf(actId);
    }

    [Event(EventIdDef.ClearActivityElf)]
    public void OnClearActivityElf(IEvent e)
    {
        if (e.TryGetContext<int>(out var actId))
            Elves.RecycleAllActivityElf(actId);
    }
}
