using GameEngine;

namespace Hotfix.Game.Modules;

/// <summary>The resources that belong to one island.</summary>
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

    /// <summary>Adds the amounts that are above 0 to the current island. The delay is in milliseconds.</summary>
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
    /// Adds to the given island, or to the current one when it is null. The amount changes at once; with sendEvent, the event follows after
    /// the delay in milliseconds.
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
        // Rewards have a separate type for a festival island's energy, but the island stores it as ordinary energy.
        if (resType == ResourceType.ActivityPower)
            resType = ResourceType.Power;
        if (!_properties.TryGetValue(resType, out int property))
            return;
        int value = Add(property, resCount, entity ?? CurrentScene!);
        if (sendEvent)
            ResourceEvents.DispatchGain(resType, value, resCount, delayTime, GetDestroyToken()).Forget();
    }

    /// <summary>Pays from the current island. Returns false and takes nothing when there is too little.</summary>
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

    /// <summary>
    /// Adds experience and returns the amount within the level reached. The top level keeps the remainder and gains no more.
    /// </summary>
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
            LevelUp(level, oldLevel, scene);
        return exp;
    }

    /// <summary>
    /// The level-up window counts the rewards up on screen. A festival island has no such window, so its counters are told at once.
    /// </summary>
    private void LevelUp(int level, int oldLevel, SceneEntity scene)
    {
        scene.SetIntProperty(ScenePropertyType.Level, level);
        bool countsAtOnce = SceneDef.IsActivityScene(scene.SceneId);
        foreach (var (type, count) in LevelUtils.GetUpgradeReward(scene.SceneId, level, oldLevel))
            Purse.Add(type, count, sendEvent: countsAtOnce);
        var log = GetModule<EventLogModule>();
        log.LogProgressLevel(level);
        GameEvents.Dispatch(EventIdDef.SceneLevelChange, (scene.SceneId, level, oldLevel));
        log.SubmitUserInfo(isFirstReg: false);
    }
}
