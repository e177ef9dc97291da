/*
 * Asks for a rating through the platform's review service and falls back to opening url only when
 * the request or the launch step returns false; an empty url then makes the result false.
 */
using Game.Constant;
using GameEngine;
using Ostrel.Core.Loggers;
using Platform;

namespace Hotfix.Engine.Review;

public sealed class ReviewController(IReview review) : IReviewController
{
    public async Task<bool> Review(string url) => await SdkReview() || UrlReview(url);

    /// <summary>Runs the in-app rating dialog. Returns false when the store has none or it fails.</summary>
    public async Task<bool> SdkReview()
    {
        // The launch is tried only after the request succeeded.
        if (!await review.RequestReviewFlow())
            Logger.Warning(LogTagDef.Game, "RequestReviewFlow return false");
        else if (!await review.LaunchReviewFlow())
            Logger.Warning(LogTagDef.Game, "LaunchReviewFlow return false");
        else
            return true;
        return false;
    }

    public static bool UrlReview(string url) => url.Length > 0 && Links.Open(url);
}
