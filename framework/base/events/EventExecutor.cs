/*
 * Ties an event id to the listener to call; EventDispatcher fills it, and Reset clears it for
 * another registration.
 */
namespace Ostrel.Core.Events;

public class EventExecutor : Executor
{
    public int EventId { get; internal set; }
    public IEventListener? Listener { get; internal set; }

    public void Execute(IEvent e) => Listener?.OnEvent(e);

    internal override void Reset()
    {
        base.Reset();
        EventId = 0;
        Listener = null;
    }

    protected override void OnDestroy() => Listener = null;
}
