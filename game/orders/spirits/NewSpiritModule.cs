using System.Numerics;
using Clientproto;
using GameEngine;
using Sprite = Clientproto.Sprite;

namespace Hotfix.Game.Modules;

/// <summary>
/// When spirits come and what they bring. Each island has some batches a day; the wait for the next one begins when the last spirit of a
/// batch has gone. Spirits that still wait are saved and come again.
/// </summary>
public sealed class NewSpiritModule : ModuleBase, ISavesState
{
    private const float BatchCheckSeconds = 1,
        DayCheckSeconds = 3;

    /// <summary>Spirits start on a grid of at least this many steps to the left and upwards.</summary>
    private const int StartGridSteps = 7;

    private readonly Dictionary<int, SceneSpiritData> _sceneSpiritData = [];
    private readonly List<SpiritContext> _currentSpirits = [];
    private readonly Dictionary<int, Vector2> _spiritPosition = [];
    private bool _isUnlockMainSceneViceIslandSprite;
    private int _timer;

    /// <summary>The spirit data of the current island; null during a scene change.</summary>
    private SceneSpiritData? _data;

    private static SceneModule Island => GetModule<SceneModule>();
    private static bool IsMainIsland => Island.CurrentSceneId == SceneDef.MainSceneId;

    protected override void OnDeactivate()
    {
        _sceneSpiritData.Clear();
        _currentSpirits.Clear();
        _data = null;
    }

    /// <summary>
    /// Reads an island's spirit data at its first load only, because a later server reply may be older than the data in memory.
    /// </summary>
    [Event(EventIdDef.LoadScenePriority40)]
    public void OnLoadScene(IEvent e)
    {
        if (!e.TryGetContext<LoadSceneContext>(out var loaded))
            return;
        _isUnlockMainSceneViceIslandSprite |= loaded.Data.UnlockSpriteProduceMaintainMaterial;
        if (loaded.FirstLoad)
            _sceneSpiritData[loaded.Data.SceneId] = new(loaded.Data.Sprite ?? new());
    }

    [Event(EventIdDef.AfterEnterScene)]
    public async Task OnAfterEnterScene(IEvent e)
    {
        int areaId = FunctionUtils.GetIntValue(FunctionIdDef.MainSceneViceIslandSpiritUnlockArea);
        _isUnlockMainSceneViceIslandSprite |=
            GetModule<AreaModule>().GetArea(SceneDef.MysterySceneId, areaId) is { State: AreaState.Activated };
        _currentSpirits.Clear();
        _data = _sceneSpiritData.GetValueOrDefault(Island.CurrentSceneId);
        await Wait.EndOfFrame(GetDestroyToken()); // the same event may begin a lesson
        OnLineCheckSpirit();
    }

    [Event(EventIdDef.BeforeEnterScene)]
    public void OnBeforeEnterScene(IEvent e)
    {
        RemoveTimer(_timer);
        _currentSpirits.Clear();
        _data = null;
    }

    /// <summary>Checks after every level-up, because one level-up can jump over the level at which spirits start.</summary>
    [Event(EventIdDef.SceneLevelChange)]
    public void OnSceneLevelChange(IEvent e) => OnLineCheckSpirit();

    [Event(EventIdDef.GoodsCropChange)]
    public void OnCropChange(IEvent e)
    {
        if (!e.TryGetContext<IReadOnlyDictionary<int, int>>(out var successors) || _currentSpirits.Count == 0)
            return;
        foreach (var goods in _currentSpirits.Select(spirit => spirit.GoodsItems))
            for (int i = 0; i < goods.Count; i++)
                goods[i] = goods[i] with { GoodsId = successors.GetValueOrDefault(goods[i].GoodsId, goods[i].GoodsId) };
        _data?.Remember(_currentSpirits);
    }

    public void Save(SetData state) => state.Scene.Sprite = ExportSprite();

    public Sprite ExportSprite() => _sceneSpiritData.GetValueOrDefault(Island.CurrentSceneId)?.Export() ?? new();

    public IReadOnlyList<SpiritContext> GetSpirits() => _currentSpirits;

    /// <summary>Where a spirit starts, in steps of the start grid.</summary>
    public Vector2 GetSpiritGeneratePosition(int spiritId) => _spiritPosition.GetValueOrDefault(spiritId);

    public void MarkSpiritToComplete(int spiritId)
    {
        if (_data == null || _currentSpirits.Find(spirit => spirit.SpiritId == spiritId) is not { } spirit)
            return;
        spirit.IsComplete = true;
        _data.Remember(_currentSpirits);
        // Closing the game while the last spirit lands must not skip the wait for the next batch.
        if (_data.LeftSpiritNumber == 0)
            _data.LastAppearTime = ServerClock.Now;
    }

    /// <summary>Ends the batch once all of its spirits are complete.</summary>
    public void SpiritComplete()
    {
        if (_data == null || _currentSpirits.Count == 0 || _data.LeftSpiritNumber > 0)
            return;
        _data.LastAppearTime = ServerClock.Now;
        _currentSpirits.Clear();
        OnLineCheckSpirit();
    }

    /// <summary>Shows the uncollected spirits or a batch that is due; otherwise starts the timer for the next batch.</summary>
    private void OnLineCheckSpirit()
    {
        int startLevel = FunctionUtils.GetIntValue(IsMainIsland ? FunctionIdDef.SpiritOccLevel : FunctionIdDef.MysterySpiritOccLevel);
        if (_data is not { } data || _currentSpirits.Count > 0 || Island.CurrentLevel < startLevel)
            return;
        RemoveTimer(_timer);
        // During a lesson a spirit would cover what the lesson points at, open its offer under the dimming mask, or fly away unseen.
        if (GetModule<GuideModule>().IsGuiding())
        {
            _timer = LoopCall(BatchCheckSeconds, OnLineCheckSpirit);
            return;
        }
        if (SpiritUtils.GetSpiritRewardItems(SpiritType.Normal).Count == 0)
        {
            Logger.Warning(LogTagDef.View, "没有对应场景的小精灵奖励 无法刷出小精灵");
            return;
        }
        if (data.LeftSpiritNumber > 0)
            RefreshLeftSpirits(data);
        else if (CheckRefreshNewBatSpirit(data))
            RefreshNewBatSpirits(data);
        if (_currentSpirits.Count == 0)
            WaitForNextBatch(data);
    }

    private void WaitForNextBatch(SceneSpiritData data)
    {
        long dueTime = GetNextBatchTime(data);
        _timer = LoopCall(
            dueTime == long.MaxValue ? DayCheckSeconds : BatchCheckSeconds,
            () =>
            {
                if (ServerClock.Now >= dueTime || CheckPassDay(data))
                    OnLineCheckSpirit();
            }
        );
    }

    /// <summary>
    /// Starts a new day when one has come, which resets the batch count, and returns whether a batch is due. The very first batch and the
    /// first of each day are due at once.
    /// </summary>
    private static bool CheckRefreshNewBatSpirit(SceneSpiritData data)
    {
        if (data.PassDayUpdateTime < 1)
            data.PassDayUpdateTime = ServerClock.Now;
        else if (CheckPassDay(data))
            (data.PassDayUpdateTime, data.SpiritAppearBatch) = (HotfixApp.Instance().GetNetworkManager().GetGameServerUpdateStamp(), 0);
        else
            return ServerClock.Now >= GetNextBatchTime(data);
        return data.SpiritAppearBatch < SpiritUtils.GetMaxSpiritBatch();
    }

    private static bool CheckPassDay(SceneSpiritData data)
    {
        var clock = HotfixApp.Instance().GetNetworkManager();
        return clock.GetGameServerUpdateStamp() != clock.GetUpdateStamp(data.PassDayUpdateTime);
    }

    /// <summary><see cref="long.MaxValue"/> when no more batches come today.</summary>
    private static long GetNextBatchTime(SceneSpiritData data)
    {
        if (data.SpiritAppearBatch >= SpiritUtils.GetMaxSpiritBatch())
            return long.MaxValue;
        int? interval = IsMainIsland
            ? SpiritUtils.GetSpiritBatchRecord(data.SpiritAppearBatch + 1)?.IntervalTime
            : Enumerable.Range(1, Island.CurrentLevel).Select(SpiritUtils.GetElfIslandRecord).LastOrDefault(row => row != null)?.Time;
        return data.LastAppearTime + interval ?? long.MaxValue;
    }

    private void RefreshNewBatSpirits(SceneSpiritData data)
    {
        int batch = ++data.SpiritAppearBatch;
        if (!IsMainIsland)
            CreateSpiritContexts(data, normalCount: 0, hasAdSpirit: true, hasViceIslandSpirit: false, hasActivitySpirit: false);
        else if (SpiritUtils.GetSpiritBatchRecord(batch) is { } row)
        {
            bool hasAd = row.VideoAdvertising > 0;
            int normalCount = FunctionUtils.GetIntValue(FunctionIdDef.SpiritAppearCount) - (hasAd ? 1 : 0);
            CreateSpiritContexts(data, normalCount, hasAd, row.Airplane > 0, row.ActivityConf > 0);
        }
        else
            Logger.Error(LogTagDef.Config, "Spirit Config Error,batchNotExit,batchId:{0}", batch);
        Announce(data);
    }

    private void RefreshLeftSpirits(SceneSpiritData data)
    {
        var (ad, visitor, festival) = (data.IsContainerAdSpirit, data.IsContainerViceIslandSpirit, data.IsContainerActivitySpirit);
        CreateSpiritContexts(data, data.LeftSpiritNumber - new[] { ad, visitor, festival }.Count(has => has), ad, visitor, festival);
        Announce(data);
    }

    /// <summary>Creates the spirits of a batch, skipping any for which no reward can be drawn.</summary>
    private void CreateSpiritContexts(
        SceneSpiritData data,
        int normalCount,
        bool hasAdSpirit,
        bool hasViceIslandSpirit,
        bool hasActivitySpirit
    )
    {
        int id = 0;
        for (int i = 0; i < normalCount; i++)
            Add(SpiritUtils.RandomSpiritRewardItem(SpiritType.Normal, 1));
        if (hasAdSpirit)
        {
            var remembered = data.AdSpiritRewardDic.Select(goods => new SpiritGoodsContext(goods.Key, goods.Value)).ToList();
            Add(remembered.Count > 0 ? remembered : SpiritUtils.RandomSpiritRewardItem(SpiritType.Ad, SpiritUtils.AdChoices), isAd: true);
        }
        if (hasViceIslandSpirit && _isUnlockMainSceneViceIslandSprite && IsMainIsland)
            Add(SpiritUtils.RandomViceIslandSpiritRewardItem(SpiritType.Normal, 1), isVisitor: true);
        if (
            hasActivitySpirit
            && GetModule<ActivityModule>().HasValidActivity(ActivityType.Crop)
            && !Add(SpiritUtils.RandomActivityRewardItem(), isFestival: true)
        )
            Logger.Error(LogTagDef.Config, "Function {0} names no gift for the crop festival's spirit", FunctionIdDef.CropActivityReward);

        bool Add(List<SpiritGoodsContext>? goods, bool isAd = false, bool isVisitor = false, bool isFestival = false)
        {
            id++;
            if (goods is not { Count: > 0 })
                return false;
            _currentSpirits.Add(
                new(id, goods, isAd, Island.CurrentSceneId) { IsViceIslandSpirit = isVisitor, IsActivitySpirit = isFestival }
            );
            return true;
        }
    }

    /// <summary>Stores the batch and hands it to the board. An empty batch counts as finished at once.</summary>
    private void Announce(SceneSpiritData data)
    {
        data.Remember(_currentSpirits);
        if (_currentSpirits.Count == 0)
        {
            data.LastAppearTime = ServerClock.Now;
            return;
        }
        RandomGeneratePosition();
        GameEvents.Dispatch(EventIdDef.AppearSpirit, _currentSpirits);
    }

    private void RandomGeneratePosition()
    {
        int width = Math.Max(StartGridSteps, _currentSpirits.Count);
        int height = Math.Max(StartGridSteps, _currentSpirits.Count - 1);
        _spiritPosition.Clear();
        foreach (var spirit in _currentSpirits)
        {
            Vector2 position;
            do position = new(RandomUtils.RangeContainsBoundary(-width, 0), RandomUtils.RangeContainsBoundary(0, height));
            while (_spiritPosition.ContainsValue(position));
            _spiritPosition[spirit.SpiritId] = position;
        }
    }
}
