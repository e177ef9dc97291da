/*
 * Turns a view's method into a typed delegate and attaches it to a widget. The generic subclass
 * finds the widget on the target and passes it to the typed Bind, whose implementations can use
 * Connect to build the handler. A missing widget or an unsuitable signature throws a
 * BindingException during binding, not when the event fires.
 */
using System.Reflection;
using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>Connects one kind of widget event with methods of views. Whoever listened before, hears nothing more.</summary>
public abstract class EventBinding
{
    public abstract Type WidgetType { get; }

    /// <param name="index">Which one of a range, else null.</param>
    public abstract void Bind(SceneObject target, View view, MethodInfo method, ComponentEventAttribute mark, int? index);

    /// <summary>
    /// A void method becomes the handler directly. One that returns a task is wrapped, because the
    /// widget does not wait for it and Forget has to take the task over.
    /// </summary>
    protected static Action Connect(View view, MethodInfo method)
    {
        if (!ReturnsTask(method))
            return Make<Action>(view, method);
        var handler = Make<Func<Task>>(view, method);
        return () => handler().Forget();
    }

    protected static Action<T> Connect<T>(View view, MethodInfo method)
    {
        if (!ReturnsTask(method))
            return Make<Action<T>>(view, method);
        var handler = Make<Func<T, Task>>(view, method);
        return value => handler(value).Forget();
    }

    /// <summary>
    /// Two arguments serve list items, or a range whose event has a value. A toggle in a range
    /// would call a method that takes an int and a bool.
    /// </summary>
    protected static Action<T1, T2> Connect<T1, T2>(View view, MethodInfo method)
    {
        if (!ReturnsTask(method))
            return Make<Action<T1, T2>>(view, method);
        var handler = Make<Func<T1, T2, Task>>(view, method);
        return (first, second) => handler(first, second).Forget();
    }

    /// <summary>
    /// Also true for Task&lt;T&gt;. A ValueTask is not a Task, so such a method is tried as an
    /// Action and refused by Make.
    /// </summary>
    private static bool ReturnsTask(MethodInfo method) => method.ReturnType.IsAssignableTo(typeof(Task));

    /// <summary>
    /// With throwOnBindFailure off, a mismatch gives null instead of an ArgumentException, and the
    /// error can name the view and its method.
    /// </summary>
    private static TDelegate Make<TDelegate>(View view, MethodInfo method)
        where TDelegate : Delegate =>
        Delegate.CreateDelegate(typeof(TDelegate), view, method, throwOnBindFailure: false) as TDelegate
        ?? throw new BindingException($"{view.GetType()}.{method.Name} cannot be called as {typeof(TDelegate)}");
}

public abstract class EventBinding<TWidget> : EventBinding
    where TWidget : Component
{
    public override Type WidgetType => typeof(TWidget);

    /// <summary>
    /// Looks only on the target object itself, so the attribute's path must lead to the object that
    /// carries the widget.
    /// </summary>
    public override void Bind(SceneObject target, View view, MethodInfo method, ComponentEventAttribute mark, int? index) =>
        Bind(
            target.GetComponent<TWidget>()
                ?? throw new BindingException($"{target.Path} has no {typeof(TWidget).Name} for {view.GetType()}.{method.Name}"),
            view,
            method,
            mark,
            index
        );

    /// <summary>
    /// The widget is never null here. With a range from 5 to 8, the object numbered 7 has index 2.
    /// </summary>
    protected abstract void Bind(TWidget widget, View view, MethodInfo method, ComponentEventAttribute mark, int? index);
}
