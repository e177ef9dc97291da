/*
 * Turns a method marked with an event attribute into a listener on one or more widgets. Binding
 * looks up the transforms and hands them to the single or the range path. The generic class
 * fetches the widget from each transform and calls Bind, which subclasses implement with Connect
 * to get a delegate of the signature their event needs. A missing widget or a signature that does
 * not fit ends in a BindingException.
 */
using System.Reflection;
using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>Binds one kind of widget event to methods of views, replacing the event's earlier listeners.</summary>
public abstract class EventBinding : IEventBinding
{
    public bool Binding(View view, MethodInfo method, ComponentEventAttribute attribute) =>
        attribute.UsingRangeBinding
            ? OnRangBinding(view, method, attribute, BindingHelp.RequireTransforms(view, method, attribute))
            : OnSingleBinding(view, method, attribute, BindingHelp.RequireTransform(view, method, attribute));

    public abstract bool OnSingleBinding(View view, MethodInfo method, ComponentEventAttribute attribute, Transform found);

    public abstract bool OnRangBinding(View view, MethodInfo method, ComponentEventAttribute attribute, List<Transform> found);

    /// <summary>
    /// The delegate is made while binding, so a wrong signature shows then and not at the first
    /// event.
    /// </summary>
    protected static Action Connect(View view, MethodInfo method)
    {
        if (!ReturnsTask(method))
            return CreateDelegate<Action>(view, method);
        // A method that returns a task is started but not awaited, so the code that raises the
        // event goes on at the method's first unfinished await.
        var handler = CreateDelegate<Func<Task>>(view, method);
        return () => handler().Forget();
    }

    protected static Action<T> Connect<T>(View view, MethodInfo method)
    {
        if (!ReturnsTask(method))
            return CreateDelegate<Action<T>>(view, method);
        var handler = CreateDelegate<Func<T, Task>>(view, method);
        return value => handler(value).Forget();
    }

    protected static Action<T1, T2> Connect<T1, T2>(View view, MethodInfo method)
    {
        if (!ReturnsTask(method))
            return CreateDelegate<Action<T1, T2>>(view, method);
        var handler = CreateDelegate<Func<T1, T2, Task>>(view, method);
        return (first, second) => handler(first, second).Forget();
    }

    /// <summary>
    /// True for Task&lt;T&gt; too, which a delegate returning Task accepts by covariance. A
    /// ValueTask method gives false and then fails to bind, because an Action needs a void return.
    /// </summary>
    private static bool ReturnsTask(MethodInfo method) => method.ReturnType.IsAssignableTo(typeof(Task));

    /// <summary>
    /// A mismatch yields null instead of the runtime's own exception, so the one thrown here can
    /// name the view, the method and the wanted delegate type.
    /// </summary>
    private static TDelegate CreateDelegate<TDelegate>(View view, MethodInfo method)
        where TDelegate : Delegate =>
        Delegate.CreateDelegate(typeof(TDelegate), view, method, throwOnBindFailure: false) as TDelegate
        ?? throw new BindingException($"{view.GetType()}.{method.Name} cannot be called as {typeof(TDelegate)}");
}

public abstract class EventBinding<TWidget> : EventBinding
    where TWidget : Component
{
    public override bool OnSingleBinding(View view, MethodInfo method, ComponentEventAttribute attribute, Transform found)
    {
        Bind(GetWidget(found, view, method), view, method, attribute, null);
        Logger.Debug(LogTagDef.UI, $"{GetType().Name} OnSingleBinding path:{attribute.GetPath()} event type:{attribute.GetEventType()}");
        return true;
    }

    /// <summary>
    /// Widgets are bound in order, so one that lacks the component throws after those before it
    /// have been bound.
    /// </summary>
    public override bool OnRangBinding(View view, MethodInfo method, ComponentEventAttribute attribute, List<Transform> found)
    {
        for (int i = 0; i < found.Count; i++)
        {
            Bind(GetWidget(found[i], view, method), view, method, attribute, i);
            Logger.Debug(
                LogTagDef.UI,
                $"{GetType().Name} OnRangBinding path:{attribute.GetPath()} event type:{attribute.GetEventType()} index:{i}"
            );
        }
        return true;
    }

    /// <param name="index">The widget's position in the range; null without a range.</param>
    protected abstract void Bind(TWidget widget, View view, MethodInfo method, ComponentEventAttribute attribute, int? index);

    private static TWidget GetWidget(Transform found, View view, MethodInfo method) =>
        found.GetComponent<TWidget>()
        ?? throw new BindingException($"{found.Object.Path} has no {typeof(TWidget).Name} for {view.GetType()}.{method.Name}");
}
