using Ostrel.Core.Base;
using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.Events;

public class DelegateEventListener : BaseObject, IEventListener, IPoolObjectResetable
{
    public Action<IEvent>? Action;

    public void OnEvent(IEvent e) => Action?.Invoke(e);

    /// <summary>A pooled listener must not keep a closed view in memory.</summary>
    public void Reset() => Action = null;

    protected override void OnCreate() { }

    protected override void OnDestroy() => Action = null;
}
