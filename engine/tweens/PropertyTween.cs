using System.Numerics;

namespace GameEngine;

/// <summary>Animates a property from its value when the tween begins, after any delay, to the end value.</summary>
internal sealed class PropertyTween<T>(T target, float seconds, Vector4 end, Func<T, Vector4> get, Action<T, Vector4> set)
    : Tween(target, seconds)
    where T : EngineObject
{
    private Vector4? _start;

    protected override void Show(float part)
    {
        var start = _start ??= get(target);
        set(target, Vector4.Lerp(start, IsRelative ? start + end : end, part));
    }
}
