using Clientproto;
using Hotfix.Game.Modules;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.UI.Shop;

/// <summary>Hires one more worker for the island on screen.</summary>
[Asset("Assets/Bundles/UI/UIView/Worker/Prefabs/WorkerPanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class WorkerPanel : TimedOfferPanel
{
    private readonly SceneModule _sceneModule = GetModule<SceneModule>();

    protected override EmShopType ShopType => EmShopType.Worker;
    protected override string TimeFormatId => "ID_WORKER_BUY_TIME";

    /// <summary>The latest expiry, because an expired worker stays until his job is done and may overlap with a new one.</summary>
    protected override long ExpireTime => _sceneModule.CurrentScene!.GetWorkers().Select(worker => worker.Expire).DefaultIfEmpty().Max();

    protected override IEnumerable<TimedOffer> ReadOffers() =>
        GameTables
            .All<PayConf_Artisan_Record>()
            .Where(row => row.SceneId == _sceneModule.CurrentSceneId)
            .Select(row => new TimedOffer(row.GiftId, row.PayId, row.Price, row.Time, row.Diamond));

    protected override bool OnBought() => true;
}
