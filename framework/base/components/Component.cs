using Ostrel.Core.Base;

namespace Ostrel.Core.Components;

/// <summary>A component of a <see cref="Container"/>. Without a container, its owner creates and destroys it.</summary>
public abstract class Component : BaseObject, IComponent
{
    private IContainer? _container;

    public IContainer? GetContainer() => _container;

    protected virtual void OnBind(IContainer target) { }

    protected virtual void OnUnbind(IContainer target) { }

    public void BindTo(IContainer target)
    {
        _container = target;
        OnBind(target);
    }

    public void UnBindFrom(IContainer target)
    {
        OnUnbind(target);
        _container = null;
    }
}
