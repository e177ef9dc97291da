namespace Platform;

/// <summary>The desktop has no in-app rating dialog.</summary>
public sealed class DefaultReview : IReview
{
    public Task<bool> RequestReviewFlow() => Task.FromResult(false);

    public Task<bool> LaunchReviewFlow() => Task.FromResult(false);
}
