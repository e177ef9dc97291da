/*
 * Lets managers reach one another without direct references: each receives this interface in
 * Create, as NetworkManager does to find its screen.
 */
using Hotfix.Engine.Entity;
using Hotfix.Engine.State;

namespace Hotfix.Engine.Manager;

/// <summary>The application as its managers see it.</summary>
public interface IGame
{
    IUIManager GetUIManager();
    IResourceManager GetResourceManager();
    INetworkManager GetNetworkManager();
    IModuleManager GetModuleManager();
    IEntityManager GetEntityManager();
    IGameStateManager GetGameStateManager();
}
