namespace Hotfix.Game.Modules;

/// <summary>What triggers and builders share: they hear a fixed set of events from their construction until they are disposed.</summary>
public abstract class BadgeListener : IEventListener, IDisposable
{
    private readonly List<uint> _eventHandles = [];

    protected BadgeListener() => SubscribeEvents();

    /// <summary>Makes one of a class that a table names.</summary>
    /// <param name="what">Names its role in the error.</param>
    public static T Create<T>(Type type, string what, params object?[] arguments)
        where T : BadgeListener =>
        type.IsAssignableTo(typeof(T))
            ? (T)Activator.CreateInstance(type, arguments)!
            : throw new BadgeException($"Create {what} failed: {type.FullName}");

    public abstract void OnEvent(IEvent e);

    public void SubscribeEvents() =>
        _eventHandles.AddRange(GetInterestEvents().Select(id => GameEvents.Dispatcher.AddEventListener(this, (int)id)));

    public void UnsubscribeEvents()
    {
        _eventHandles.ForEach(GameEvents.Dispatcher.RemoveEventListener);
        _eventHandles.Clear();
    }

    public virtual void Dispose()
    {
        UnsubscribeEvents();
        GC.SuppressFinalize(this);
    }

    /// <summary>Asked during the construction, so it must not depend on the object.</summary>
    protected abstract EventIdDef[] GetInterestEvents();

    protected static T GetModule<T>()
        where T : ModuleBase => HotfixApp.GetModule<T>();
}
