namespace Ostrel.Core.Base;

/// <summary>Holds a value where an object is asked for, and can be pooled.</summary>
public class Box<T> : BaseObject<T>
{
    public T? Value;

    protected override void OnCreate(T value) => Value = value;

    protected override void OnDestroy() => Value = default;
}
