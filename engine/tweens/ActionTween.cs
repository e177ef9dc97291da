namespace GameEngine;

/// <summary>A tween that passes its progress to an action.</summary>
internal sealed class ActionTween(EngineObject? target, float seconds, Action<float> show) : Tween(target, seconds)
{
    protected override void Show(float part) => show(part);
}
