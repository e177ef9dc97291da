using Game.Constant;
using GameEngine;
using Ostrel.Core.Loggers;
using Platform;

namespace Hotfix.Engine.Review;

public sealed class ReviewController(IRating rating) : IReviewController
{
    public async Task<bool> Review(string url) => await SdkReview() || UrlReview(url);

    /// <summary>Asks for the rating inside the game; false where the store cannot.</summary>
    public async Task<bool> SdkReview()
    {
        if (!rating.IsAvailable)
            Logger.Warning(LogTagDef.Game, "RequestReviewFlow return false");
        else if (await rating.Ask() != RatingResult.Done)
            Logger.Warning(LogTagDef.Game, "LaunchReviewFlow return false");
        else
            return true;
        return false;
    }

    public static bool UrlReview(string url) => url.Length > 0 && Links.Open(url);
}
