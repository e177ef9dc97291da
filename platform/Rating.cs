/*
 * Reports no rating dialog and answers Cancelled if asked anyway.
 */
namespace Platform;

public sealed class Rating : IRating
{
    public bool IsAvailable => false;

    public Task<RatingResult> Ask() => Task.FromResult(RatingResult.Cancelled);
}
