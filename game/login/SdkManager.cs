namespace Hotfix.Game.Sdk;

/// <summary>Knows no other services yet.</summary>
public sealed class SdkManager : ClientManager, ISdkManager
{
    public override Task Activate() => Task.CompletedTask;
    public override Task Deactivate() => Task.CompletedTask;

    public IAntiAddiction? GetAntiAddiction() => null;
}
