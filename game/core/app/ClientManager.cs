using GameEngine;

namespace Hotfix.Engine.Manager;

public abstract class ClientManager : BaseObject<IGame>, IClientManager
{
    /// <summary>From creation to destruction.</summary>
    protected IGame? GameImpl { get; private set; }

    public IGame? GetGameApp() => GameImpl;

    public abstract Task Activate();
    public abstract Task Deactivate();

    protected override void OnCreate(IGame gameImpl) => GameImpl = gameImpl;

    /// <summary>Nobody waits for what the deactivation cannot do at once: the program ends.</summary>
    protected override void OnDestroy()
    {
        Deactivate().Forget();
        GameImpl = null;
    }
}
