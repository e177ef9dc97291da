namespace Platform;

/// <summary>The desktop uses no cloud services, so starting them succeeds at once.</summary>
public sealed class CloudServices : ICloudServices
{
    public Task Start(string environment) => Task.CompletedTask;
}
