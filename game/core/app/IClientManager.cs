namespace Hotfix.Engine.Manager;

/// <summary>One of the nine managers. All are created before the first is activated; destroying one deactivates it.</summary>
public interface IClientManager : IBaseObject, IBaseObject<IGame>
{
    Task Activate();
    Task Deactivate();
    IGame? GetGameApp();
}
