namespace GameEngine;

/// <summary>
/// Those who want to hear of something, in the order in which they came. The list may change while they are called: who is added waits for
/// the next time, who is removed is skipped at once. A fault of one does not reach the others.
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
        Tidy();
    }

    public void Clear()
    {
        for (int i = 0; i < _all.Count; i++)
            _all[i] = null;
        Tidy();
    }

    protected void Call<T>(T value, Action<TListener, T> call)
    {
        int count = _all.Count;
        _running++;
        for (int i = 0; i < count; i++)
            if (_all[i] is { } listener)
                Guard.Run((listener, value, call), static step => step.call(step.listener, step.value));
        _running--;
        Tidy();
    }

    private void Tidy()
    {
        if (_running == 0)
            _all.RemoveAll(static listener => listener is null);
    }
}
