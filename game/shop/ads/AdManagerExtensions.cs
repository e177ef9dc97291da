using Hotfix.Game.Ad;
using Hotfix.Game.Modules;

namespace Hotfix.Common.Utils;

public static class AdManagerExtensions
{
    private const int NoVideo = 2;

    /// <summary>Shows a video and returns whether it was watched. On failure it shows the notice itself.</summary>
    public static async Task<bool> Watch(this IAdManager videos, CancellationToken token)
    {
        int result = await videos.ShowRewardedAd(token);
        if (result != 0)
            HotfixApp.Instance().GetUIManager().AddTextNotificationId(result == NoVideo ? "ID_ADVERTISING_NOAD" : "ID_ADVERTISING_FAILURE");
        return result == 0;
    }

    /// <summary>Does the same for a kind of video that has a daily limit, and counts it.</summary>
    public static async Task<bool> Watch(this IAdManager videos, AdvertisingType type, CancellationToken token)
    {
        if (!await videos.Watch(token))
            return false;
        HotfixApp.GetModule<PlayerModule>().AddPlayAdCount(1);
        AdvertisingUtils.PlayRewardAdFinish(type);
        return true;
    }
}
