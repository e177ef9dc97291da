namespace Platform;

/// <summary>The store's in-app rating dialog. When either step returns false, the game opens its review page in the browser.</summary>
public interface IReview
{
    Task<bool> RequestReviewFlow();
    Task<bool> LaunchReviewFlow();
}
