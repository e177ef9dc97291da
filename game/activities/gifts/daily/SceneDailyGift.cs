using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

public sealed partial class DailyGiftModule
{
    /// <summary>The daily packs of one island: they are offered together for a while, rest, and come again.</summary>
    public sealed class SceneDailyGift
    {
        private const string DisappearTimeKey = "DisappearTime";

        private readonly int _sceneId;
        private readonly List<PayConf_DailyGift_Record> _configs = [];
        private readonly Dictionary<int, DailyGiftInfo> _items = [];
        private long _disappearTime;

        public SceneDailyGift(int sceneId, int strategy)
        {
            _sceneId = sceneId;
            GameTables.Reader.TraverseAllRecord<PayConf_DailyGift_Record>(row =>
            {
                if (row.GiftScene == sceneId && (row.StrategyGroup == 0 || row.StrategyGroup == strategy))
                    _configs.Add(row);
            });
            _disappearTime = LoadTime(DisappearTimeKey);
            if (_disappearTime > ServerClock.Now + _configs.Select(row => row.Time).DefaultIfEmpty().Max())
                _disappearTime = 0; // the clock was set back
        }

        private bool IsResting => _disappearTime <= ServerClock.Now && ServerClock.Now < _disappearTime + DailyGiftInterval;

        /// <summary>Starts or ends the set by the clock. The first pack of a new set decides how long the set stays; packs of a higher level join it later.</summary>
        public void UpdateDailyGift()
        {
            if (GetModule<SceneModule>().GetScene(_sceneId) is not { } scene)
                return;
            long now = ServerClock.Now;
            if (now >= _disappearTime)
                _items.Clear();
            if (IsResting)
                return;
            foreach (var row in _configs)
            {
                if (scene.GetIntProperty(ScenePropertyType.Level) < row.Level || _items.ContainsKey(row.GiftId))
                    continue;
                _items[row.GiftId] = new(row);
                if (_disappearTime < now)
                    SaveTime(DisappearTimeKey, _disappearTime = now + row.Time);
            }
        }

        public bool Available()
        {
            foreach (var gift in _items.Values)
                if (gift.AvailableForPurchase())
                    return !IsResting;
            return false;
        }

        public List<DailyGiftInfo> GetDailyGifts() => [.. _items.Values.Where(gift => gift.AvailableForPurchase())];

        public long GetDisappearTime() => _disappearTime;

        public void PurchaseSuccess(int giftId) => _items.GetValueOrDefault(giftId)?.SavePurchaseTime(ServerClock.Now);

        public long LoadTime(string key) => GiftPrefs.LoadTime(key, _sceneId);

        public void SaveTime(string key, long time) => GiftPrefs.SaveTime(key, _sceneId, time);
    }
}
