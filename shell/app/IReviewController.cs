namespace Hotfix.Engine.Review;

public interface IReviewController
{
    /// <summary>Asks for a rating: inside the game where that is possible, else at this address. False when neither could be opened.</summary>
    Task<bool> Review(string url);
}
