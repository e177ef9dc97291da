/*
 * Adds a worker to the current scene module, grants the diamonds and records the worker with the
 * length of the hire.
 */
using Clientproto;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>Ships one hired worker and his bonus.</summary>
public sealed class POSPWorkerShop : PaidOrderShippingProcessor
{
    public override EmShopType GetShopType() => EmShopType.Worker;

    protected override PARPayOrderBase? OnProcess(int giftId, ShippingExtraData extraData)
    {
        if (FindOffer<PayConf_Artisan_Record>(giftId) is not { } offer)
            return null;
        // The worker gets an end time, not a duration: at clock 1000, a Time of 600 gives 1600.
        var worker = GetModule<SceneModule>().AddWorker(ServerClock.Now + offer.Time);
        GrantBonus(offer.Diamond);
        return new PARPayWorkerReceived { Worker = worker, Duration = offer.Time };
    }
}
