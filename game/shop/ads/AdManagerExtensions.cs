using Hotfix.Game.Ad;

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
}
