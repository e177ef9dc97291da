namespace Platform;

/// <summary>The game needs none of them on a desktop, so they are ready at once.</summary>
public sealed class CloudServices : ICloudServices
{
    public Task Start(string environment) => Task.CompletedTask;
}
