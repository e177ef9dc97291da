namespace Hotfix.Engine.Review;

public interface IReviewController
{
    /// <summary>Opens the in-app rating dialog, or this address when there is none. Returns false when neither could be opened.</summary>
    Task<bool> Review(string url);
}
