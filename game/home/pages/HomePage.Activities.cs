/*
 * Puts the buttons of running festivals on a home page and keeps them in ActivityDic, which the
 * methods here share. Opening the page runs InitActivity over the known festivals, and the
 * CreatActivityContent event adds later ones; both go through CreateActivityContent, which
 * filters, reserves the id and then loads the prefab. A refresh event drops the entry of a
 * finished festival and then calls a hook for derived pages. CloseActivities recycles what is left
 * when the page closes.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Activities;

namespace Hotfix.Game.UI.Home;

// The buttons of the running festivals.
public abstract partial class HomePage
{
    [Component("PanelBG/PanelActivity")]
    public Transform PanelActivityObj = null!;

    /// <summary>The buttons by festival id; null while a button is being created.</summary>
    protected readonly Dictionary<int, ActivityContent?> ActivityDic = [];

    [Event(EventIdDef.CreatActivityContent)]
    public async Task OnCreatActivityContent(IEvent e)
    {
        if (e.TryGetContext<ActivityObj>(out var activity))
            await CreateActivityContent(activity);
    }

    /// <summary>Forgets the button of a festival that is over; the button recycles itself.</summary>
    [Event(EventIdDef.ActivityRefresh)]
    public void OnActivityStateRefresh(IEvent e)
    {
        // The state is read from the module, so an event without an id, or with an id the module
        // does not know, changes nothing and does not reach the hook.
        if (!e.TryGetContext(out int activityId) || !ActivityModule.ActDic.TryGetValue(activityId, out var activity))
            return;
        if (activity.State == ActivityStateType.Over)
            ActivityDic.Remove(activityId);
        OnActivityStateRefresh(activity);
    }

    protected virtual void OnActivityStateRefresh(ActivityObj activity) { }

    private void InitActivity()
    {
        // Iterates over a copy, so a change to ActDic during the loop cannot break it. Creation is
        // not awaited, so a slow prefab holds up neither the other buttons nor the opening of the
        // page.
        foreach (var activity in ActivityModule.ActDic.Values.ToList())
            CreateActivityContent(activity).Forget();
    }

    private async Task CreateActivityContent(ActivityObj activity)
    {
        // TryAdd comes last because it has a side effect: a festival rejected by an earlier check
        // leaves no entry. The null entry reserves the id before the await, so a second call for
        // the same festival stops here while the first is still loading.
        if (
            !BelongsHere(activity)
            || !ActivityModule.CheckCreateActivity(activity)
            || activity.State == ActivityStateType.Over
            || activity.ActType == ActivityType.ActGift
            || !ActivityDic.TryAdd(activity.ActivityId, null)
        )
            return;
        var content = await CreateSubView<ActivityContent>(PanelActivityObj, activity.PrefabPath, context: activity);
        if (content == null)
        {
            // Gives up the reservation, so a later event can try again.
            ActivityDic.Remove(activity.ActivityId);
            return;
        }
        // The entry may have gone during the await, through OnActivityStateRefresh or
        // CloseActivities. It is then not entered again.
        if (ActivityDic.ContainsKey(activity.ActivityId))
            ActivityDic[activity.ActivityId] = content;
        if (
            activity.State == ActivityStateType.Open
            && activity.BubbleDic.Count > 0
            && activity.GetActivitySceneId() == SceneModule.CurrentSceneId
        )
            GameEvents.Dispatch(EventIdDef.CreateAllActivityElf, activity);
    }

    /// <summary>Whether the festival's button belongs on this island. A festival's own island shows only that festival.</summary>
    private bool BelongsHere(ActivityObj activity) =>
        activity.SceneIds.Contains(SceneModule.CurrentSceneId)
        && (
            !SceneDef.IsActivityScene(SceneModule.CurrentSceneId)
            || SceneModule.CurrentScene is not { } scene
            || scene.GetIntProperty(ScenePropertyType.ActivityId) == activity.ActivityId
        );

    private void CloseActivities()
    {
        // A null entry is a button still loading, so there is nothing to recycle yet.
        foreach (var content in ActivityDic.Values)
            content?.Recycle();
        ActivityDic.Clear();
    }
}
