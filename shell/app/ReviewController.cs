using Game.Constant;
using GameEngine;
using Ostrel.Core.Loggers;
using Platform;

namespace Hotfix.Engine.Review;

public sealed class ReviewController(IRating rating) : IReviewController
{
    public async Task<bool> Review(string url)
    {
        if (rating.IsAvailable && await rating.Ask() == RatingResult.Done)
            return true;
        Logger.Warning(LogTagDef.Game, "RequestReviewFlow return false");
        return url.Length > 0 && Links.Open(url);
    }
}
