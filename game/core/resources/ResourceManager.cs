/*
 * Completes activation and deactivation at once, with no work in either.
 */
namespace Hotfix.Engine.Resource;

public sealed class ResourceManager : ClientManager, IResourceManager
{
    public override Task Activate() => Task.CompletedTask;

    public override Task Deactivate() => Task.CompletedTask;
}
