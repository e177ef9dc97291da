using GameEngine;

namespace Hotfix.Engine.Manager;

public abstract class ClientManager : BaseObject<IGame>, IClientManager
{
    /// <summary>The application. Null before creation and after destruction.</summary>
    protected IGame? GameImpl { get; private set; }

    public IGame? GetGameApp() => GameImpl;

    public abstract Task Activate();
    public abstract Task Deactivate();

    protected override void OnCreate(IGame gameImpl) => GameImpl = gameImpl;

    /// <summary>The deactivation is not awaited, because the program is ending.</summary>
    protected override void OnDestroy()
    {
        Deactivate().Forget();
        GameImpl = null;
    }
}
