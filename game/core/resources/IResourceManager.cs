namespace Hotfix.Engine.Resource;

/// <summary>The manager slot for resources. It has no operations; assets are loaded through an <see cref="AssetsPool"/>.</summary>
public interface IResourceManager;
