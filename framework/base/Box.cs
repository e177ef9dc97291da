namespace Ostrel.Core.Base;

/// <summary>A poolable box for passing a value as an object.</summary>
public class Box<T> : BaseObject<T>
{
    public T? Value;

    protected override void OnCreate(T value) => Value = value;

    protected override void OnDestroy() => Value = default;
}
