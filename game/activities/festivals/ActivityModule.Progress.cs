using System.Numerics;
using GameEngine;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

// Points, the elves that carry them, and the prizes of the steps.
public sealed partial class ActivityModule
{
    /// <summary>The width of one step on the bar of the festival's window.</summary>
    public const float GapLength = 123;

    /// <summary>The bar runs ahead of the points by this part of a step.</summary>
    public const float Offset = .2f;

    /// <summary>Milliseconds until points leave their elf, and until they have reached the festival's entry.</summary>
    private const int FlyDelay = 300,
        ArrivalDelay = 1300;

    /// <summary>From the left corner of a one-cell item to the elf at its upper right.</summary>
    private static readonly Vector2 _elfOffset = GoodsDef.PopupOffset + new Vector2(35, -35);

    private int _index;

    /// <summary>The festival that last gained points.</summary>
    public int GetIndex() => _index;

    /// <summary>The index of the first step that is not reached; the step count when all are reached; -1 without steps.</summary>
    public int GetNextIndex(int actId) =>
        ActDic.GetValueOrDefault(actId) is { AwardList.Count: > 0 } activity
            ? activity.AwardList.TakeWhile(step => step.Progress <= activity.CurProgress).Count()
            : -1;

    /// <summary>The points that a step needs; beyond the last step, those of the last.</summary>
    public int GetProgress(int actId, int index) =>
        ActDic.GetValueOrDefault(actId)?.AwardList is { Count: > 0 } steps ? steps[Math.Min(index, steps.Count - 1)].Progress : 0;

    public int GetMaxProgress(int actId) => GetProgress(actId, int.MaxValue);

    /// <summary>How full the bar is, from 0 to 1. Every step has an equal part of it.</summary>
    public float GetCurPercent(int actId)
    {
        var activity = ActDic[actId];
        var steps = activity.AwardList;
        int next = GetNextIndex(actId);
        if (next < 0 || next >= steps.Count)
            return 1;
        int previous = next == 0 ? 0 : steps[next - 1].Progress;
        float reached = next + (float)(activity.CurProgress - previous) / (steps[next].Progress - previous);
        return reached <= Offset ? 0 : Math.Min(1, (reached + Offset) / steps.Count);
    }

    /// <summary>Whether the last step that was reached still has a prize to claim.</summary>
    public bool CheckCouldReceiver(int actId)
    {
        var activity = ActDic[actId];
        int last = GetNextIndex(actId) - 1;
        return last >= 0
            && (!activity.RecvProgresses.ContainsKey(last) || activity.HasPay && !activity.PayRecvProgresses.ContainsKey(last));
    }

    /// <summary>Adds points. False when the festival is not running or does not count on the current island.</summary>
    public bool AddActivity(ActivityObj activity, int value)
    {
        if (!IsRunning(activity) || !CountsHere(activity))
            return false;
        int actId = activity.ActivityId;
        int before = GetNextIndex(actId);
        activity.CurProgress = (int)Math.Clamp((long)activity.CurProgress + value, 0, GetMaxProgress(actId));
        UpdateProgress(actId, ArrivalDelay).Forget();
        for (int step = before, next = GetNextIndex(actId); step < next; step++)
            ReachStep(activity, step);
        _index = actId;
        return true;
    }

    /// <summary>Gives the points to the first festival of the type that accepts them, and raises the event unless that festival is complete now.</summary>
    public void AddActivity(ActivityType activityType, int value, EventIdDef eventId, object? context)
    {
        if (value < 1)
            return;
        foreach (var activity in ActDic.Values)
            if (activity.ActType == activityType && AddActivity(activity, value))
            {
                if (GetNextIndex(activity.ActivityId) != activity.AwardList.Count)
                    GameEvents.Dispatch(eventId, context);
                return;
            }
    }

    public void AddActivity(ActivityType activityType, int total, ResourceAddEventContext effect) =>
        AddActivity(activityType, total, EventIdDef.ResourceAddEffect, effect);

    /// <summary>Collects an elf. Its points fly from the position, a world point of the interface.</summary>
    public void AddActivity(ActivityElfContext elf, Vector3 position)
    {
        if (!ActDic.TryGetValue(elf.ActivityId, out var activity) || !activity.BubbleDic.Remove(elf.BubbleId, out var bubble))
        {
            GameEvents.Dispatch(EventIdDef.RecycleActivityElf, elf);
            return;
        }
        if (bubble.Progress > 0 && AddActivity(activity, bubble.Progress))
            GameEvents.Dispatch(
                EventIdDef.UIPlayEffect,
                new UIPlayEffectEventContext(position, FlyDelay) { ResourcesContexts = { new(ResourceType.Activity, bubble.Progress) } }
            );
        if (!IsFull(activity))
        {
            GameEvents.Dispatch(EventIdDef.RecycleActivityElf, elf);
            return;
        }
        activity.BubbleDic.Clear();
        GameEvents.Dispatch(EventIdDef.ClearActivityElf, activity.ActivityId);
    }

    /// <summary>Raises the progress event after a delay in milliseconds, when the flying points have landed.</summary>
    public async Task UpdateProgress(int actId, int delay)
    {
        await Wait.Milliseconds(delay, GetDestroyToken());
        GameEvents.Dispatch(EventIdDef.UpdateActivityProgress, actId);
    }

    /// <summary>Puts an elf with these points beside the item, if a festival of the type wants them. The delay is in milliseconds.</summary>
    public void CreateActivityElf(ActivityType activityType, int progress, GoodsEntity? entity, int delay)
    {
        if (progress <= 0 || entity == null)
            return;
        var activity = ActDic.Values.FirstOrDefault(activity =>
            activity.ActType == activityType
            && activity.ActivitySceneIds.Contains(Scenes.CurrentSceneId)
            && IsRunning(activity)
            && !IsFull(activity)
        );
        if (activity == null)
            return;
        var elf = new ActivityElfContext(activity.ActivityId, activity.CreateProgressBubble(progress));
        int size = entity.GetIntProperty(GoodsPropertyType.Size);
        // The place is set here because work may end while the island is loading, when no board listens.
        SetElfPosition(elf, new(entity.TileOrigin * ScreenSize.UnitsPerWorldUnit + _elfOffset * size, 0));
        GameEvents.Dispatch(EventIdDef.CreateActivityElf, new CreateActivityElfContext(elf, entity.TileOrigin, size, delay));
    }

    /// <summary>Saves the elf's position on its canvas, so that it is restored there.</summary>
    public void SetElfPosition(ActivityElfContext elf, Vector3 position)
    {
        if (ActDic.GetValueOrDefault(elf.ActivityId)?.BubbleDic.GetValueOrDefault(elf.BubbleId) is { } bubble)
            (bubble.PosX, bubble.PosY, bubble.PosZ) = (position.X, position.Y, 0);
    }

    /// <summary>Adds the item's festival points to the resources that fly out of the item.</summary>
    public void CreatResourceAddEventContexts(GoodsEntity entity, ResourceAddEventContext effect)
    {
        int points = entity.GetIntProperty(GoodsPropertyType.Activity);
        effect.ResourceAddContexts.Add(new(entity.EntityId, points > 0 ? [new(ResourceType.Activity, points)] : []));
    }

    /// <summary>Marks all claimable prizes as claimed and returns a goods id for each item. The caller hands them out.</summary>
    public List<int> GetAward(int actId)
    {
        var activity = ActDic[actId];
        List<int> goodsIds = [];
        foreach (var (index, step) in activity.AwardList.Index().Where(step => step.Item.Progress <= activity.CurProgress))
        {
            if (activity.RecvProgresses.TryAdd(index, true))
                goodsIds.AddRange(Enumerable.Repeat(step.Award, step.Amount));
            goodsIds.AddRange(ClaimPaidAward(activity, index));
        }
        GameEvents.Dispatch(EventIdDef.UpdateActivityProgress, actId);
        return goodsIds;
    }

    /// <summary>Pays the step's energy at once: its window only announces it, and a quit or a journey may keep that window from opening.</summary>
    private static void ReachStep(ActivityObj activity, int step)
    {
        Purse.Add(ResourceType.Power, activity.AwardList[step].Spirit, ArrivalDelay);
        GameEvents.Dispatch(EventIdDef.ActivityLevelUp, (activity.ActivityId, step));
    }

    private static IEnumerable<int> ClaimPaidAward(ActivityObj activity, int index) =>
        activity.HasPay && activity.PayRecvProgresses.TryAdd(index, true)
            ? Enumerable.Repeat(activity.AwardList[index].PayAward, activity.AwardList[index].PayAmount)
            : [];

    /// <summary>Prizes may still float on a festival's island when the festival ends while the player is elsewhere. They are sent home.</summary>
    private void SendPrizesHome()
    {
        foreach (var festivals in ActDic.Values.GroupBy(activity => activity.GetIslandActivitySceneId()))
            if (festivals.Key != 0 && !festivals.Any(activity => activity.IsBeforeEnd))
                GetModule<BubbleModule>().SendBubblesHome(festivals.Key);
    }

    private bool IsFull(ActivityObj activity) => activity.CurProgress >= GetMaxProgress(activity.ActivityId);
}
