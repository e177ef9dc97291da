/*
 * Signals with zero, one or two arguments. Raise passes its arguments to Call as a single value,
 * and a static lambda unpacks them for each listener.
 */
namespace GameEngine;

/// <summary>An event of a widget. See <see cref="Listeners{TListener}"/>.</summary>
public class Signal : Listeners<Action>
{
    public void Raise() => Call(0, static (listener, _) => listener());
}

public class Signal<T> : Listeners<Action<T>>
{
    public void Raise(T value) => Call(value, static (listener, value) => listener(value));
}

public class Signal<T1, T2> : Listeners<Action<T1, T2>>
{
    public void Raise(T1 first, T2 second) => Call((first, second), static (listener, values) => listener(values.first, values.second));
}
