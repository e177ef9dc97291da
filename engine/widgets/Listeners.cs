namespace GameEngine;

/// <summary>
/// A list of listeners that are called in the order in which they were added. One added during a call is first called the next time, and a
/// removed one is skipped at once. An exception in one listener is logged and does not affect the others.
/// </summary>
public abstract class Listeners<TListener>
    where TListener : Delegate
{
    private readonly List<TListener?> _all = [];
    private int _running;

    public bool HasAny => _all.Exists(static listener => listener is not null);

    public void Add(TListener listener) => _all.Add(listener);

    public void Remove(TListener listener)
    {
        int index = _all.IndexOf(listener);
        if (index < 0)
            return;
        _all[index] = null;
        Compact();
    }

    public void Clear()
    {
        for (int i = 0; i < _all.Count; i++)
            _all[i] = null;
        Compact();
    }

    protected void Call<T>(T value, Action<TListener, T> call)
    {
        int count = _all.Count;
        _running++;
        for (int i = 0; i < count; i++)
            if (_all[i] is { } listener)
                Guard.Run((listener, value, call), static step => step.call(step.listener, step.value));
        _running--;
        Compact();
    }

    private void Compact()
    {
        if (_running == 0)
            _all.RemoveAll(static listener => listener is null);
    }
}
