namespace Hotfix.Game.Modules;

/// <summary>The listeners of one badge, called in the order in which they were added. They may add and remove listeners meanwhile.</summary>
public sealed class BadgeValueChangeEvent
{
    private Action<int>? _callbacks;

    public void AddListener(Action<int> callback) => _callbacks += callback;

    /// <summary>Removes the callback however often it was added.</summary>
    public void RemoveListener(Action<int> callback) => _callbacks = (Action<int>?)Delegate.RemoveAll(_callbacks, callback);

    public void Invoke(int value) => _callbacks?.Invoke(value);
}
