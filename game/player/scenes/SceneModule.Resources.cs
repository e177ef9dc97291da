using GameEngine;

namespace Hotfix.Game.Modules;

/// <summary>What the player owns on one island.</summary>
public sealed partial class SceneModule
{
    private static readonly Dictionary<ResourceType, int> _properties = new()
    {
        [ResourceType.Exp] = ScenePropertyType.Exp,
        [ResourceType.Power] = ScenePropertyType.Power,
        [ResourceType.Worker] = ScenePropertyType.Worker,
        [ResourceType.Key] = ScenePropertyType.Key,
        [ResourceType.TicketLow] = ScenePropertyType.TicketLow,
        [ResourceType.TicketMiddle] = ScenePropertyType.TicketMiddle,
        [ResourceType.TicketHigh] = ScenePropertyType.TicketHigh,
    };

    public int CurrentExp => GetCurrent(ScenePropertyType.Exp);
    public int CurrentWorker => GetCurrent(ScenePropertyType.Worker);
    public int CurrentPower => GetCurrent(ScenePropertyType.Power);
    public int CurrentKey => GetCurrent(ScenePropertyType.Key);
    public int CurrentTicketLow => GetCurrent(ScenePropertyType.TicketLow);
    public int CurrentTicketMiddle => GetCurrent(ScenePropertyType.TicketMiddle);
    public int CurrentTicketHigh => GetCurrent(ScenePropertyType.TicketHigh);

    /// <summary>Adds what is above 0 to the island on screen. Delays are milliseconds.</summary>
    public void AddSceneResources(int exp, int power, int worker, int key, int delayTime)
    {
        (ResourceType, int)[] all =
        [
            (ResourceType.Exp, exp),
            (ResourceType.Power, power),
            (ResourceType.Worker, worker),
            (ResourceType.Key, key),
        ];
        foreach (var (type, count) in all)
            if (count > 0)
                AddSceneResources(type, count, delayTime, null, sendEvent: true);
    }

    /// <summary>
    /// Without an island, to the one on screen. The amount is there at once; others hear of it, if at all, after the delay in milliseconds.
    /// </summary>
    public void AddSceneResources(ResourceType resType, int resCount, int delayTime, SceneEntity? entity, bool sendEvent)
    {
        if (resCount == 0)
            return;
        if (resCount < 0)
        {
            Logger.Warning(
                LogTagDef.View,
                "Scene Resources Add Fail,AddCount is 0,ResourcesType:{0} ResourcesCount:{1}",
                resType,
                resCount
            );
            return;
        }
        // Rewards have a name of its own for the energy of a festival island, which is an island's energy like any other.
        if (resType == ResourceType.ActivityPower)
            resType = ResourceType.Power;
        if (!_properties.TryGetValue(resType, out int property))
            return;
        int value = Add(property, resCount, entity ?? CurrentScene!);
        if (sendEvent)
            ResourceEvents.TellOfGain(resType, value, resCount, delayTime, GetDestroyToken()).Forget();
    }

    /// <summary>From the island on screen. False, and nothing is taken, when there is not enough.</summary>
    public bool SubtractionResources(ResourceType resourceType, int resourcesCount)
    {
        if (!_properties.TryGetValue(resourceType, out int property) || GetCurrent(property) < resourcesCount)
            return false;
        int rest = 0;
        if (resourceType != ResourceType.Power || !HasUnlimitedPower)
        {
            rest = MathUtils.Minus(GetCurrent(property), resourcesCount);
            CurrentScene!.SetIntProperty(property, rest);
        }
        if (resourceType == ResourceType.Key)
            GameEvents.Dispatch(EventIdDef.SceneKeyChange);
        GameEvents.Dispatch(EventIdDef.ResourcesSubRefresh, new ResourceConsumedEventContext(resourceType, rest, resourcesCount));
        return true;
    }

    private int Add(int property, int count, SceneEntity scene)
    {
        if (property == ScenePropertyType.Exp)
            return AddExp(count, scene);
        int sum = MathUtils.Plus(scene.GetIntProperty(property), count);
        scene.SetIntProperty(property, sum);
        if (property == ScenePropertyType.Key)
            GameEvents.Dispatch(EventIdDef.SceneKeyChange);
        return sum;
    }

    /// <summary>Gives the experience in the level that was reached. The last level takes what is left over and nothing more.</summary>
    private int AddExp(int count, SceneEntity scene)
    {
        int oldLevel = scene.GetIntProperty(ScenePropertyType.Level),
            level = oldLevel;
        int exp = scene.GetIntProperty(ScenePropertyType.Exp);
        int lastLevel = LevelUtils.GetLevelMax(scene.SceneId);
        if (level >= lastLevel)
            return exp;
        exp = MathUtils.Plus(exp, count);
        while (level < lastLevel && LevelUtils.GetExpMax(scene.SceneId, level) is var needed && exp >= needed)
        {
            exp -= needed;
            level++;
        }
        scene.SetIntProperty(ScenePropertyType.Exp, exp);
        if (level > oldLevel)
            RiseTo(level, oldLevel, scene);
        return exp;
    }

    /// <summary>The rewards are counted up on screen by the window that shows them. A festival island has no such window.</summary>
    private void RiseTo(int level, int oldLevel, SceneEntity scene)
    {
        scene.SetIntProperty(ScenePropertyType.Level, level);
        bool countsAtOnce = SceneDef.IsActivityScene(scene.SceneId);
        foreach (var (type, count) in LevelUtils.GetUpgradeReward(scene.SceneId, level, oldLevel))
            if (type == ResourceType.Power)
                AddSceneResources(type, count, 0, null, sendEvent: countsAtOnce);
            else
                GetModule<PlayerModule>().AddPlayerResources(type, count, 0, sendEvent: countsAtOnce);
        var log = GetModule<EventLogModule>();
        log.LogProgressLevel(level);
        GameEvents.Dispatch(EventIdDef.SceneLevelChange, (scene.SceneId, level, oldLevel));
        log.SubmitUserInfo(isFirstReg: false);
    }
}
