namespace Platform;

/// <summary>The store's own question for a rating, inside the program.</summary>
public interface IRating
{
    /// <summary>When it is not, the game opens its page in the browser.</summary>
    bool IsAvailable { get; }
    Task<RatingResult> Ask();
}
