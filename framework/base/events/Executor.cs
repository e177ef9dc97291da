using Ostrel.Core.Base;

namespace Ostrel.Core.Events;

/// <summary>
/// One registration of a listener. It is called from the first dispatch that begins after it was added, and never once it is stopped.
/// </summary>
public abstract class Executor : BaseObject
{
    public bool Activated { get; private set; }
    public bool Stopped { get; private set; }
    public uint Handle { get; internal set; }

    public void Activate() => Activated = true;

    public void Stop() => Stopped = true;

    internal virtual void Reset()
    {
        Activated = Stopped = false;
        Handle = 0;
    }

    protected override void OnCreate() { }
}
