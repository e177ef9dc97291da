namespace Hotfix.Engine.Resource;

/// <summary>The place of the resources among the managers. Assets are loaded through an <see cref="AssetsPool"/>.</summary>
public interface IResourceManager;
