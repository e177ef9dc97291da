namespace Hotfix.Game.Modules;

/// <summary>The base of triggers and builders: listens to a fixed set of events from its construction until it is disposed.</summary>
public abstract class BadgeListener : IEventListener, IDisposable
{
    private readonly List<uint> _eventHandles = [];

    protected BadgeListener() => SubscribeEvents();

    /// <summary>Creates an instance of a class from <see cref="BadgeSettings"/>.</summary>
    /// <param name="what">The role of the class, for the error message.</param>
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

    /// <summary>Called from the constructor, so it must not use the subclass's state.</summary>
    protected abstract EventIdDef[] GetInterestEvents();

    protected static T GetModule<T>()
        where T : ModuleBase => HotfixApp.GetModule<T>();
}
