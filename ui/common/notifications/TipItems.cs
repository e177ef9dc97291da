using GameEngine;

namespace Hotfix.Game.UI.Common.Permanent;

/// <summary>A small pool of tip views of one kind, created on demand. A tip that comes while all views are in use is dropped.</summary>
internal sealed class TipItems<T>(UIPanel panel)
    where T : UIItem
{
    private const int LimitCount = 5;
    private const int ShowTime = 2000; // milliseconds

    /// <summary>The idle views; the one that has been idle longest is reused first.</summary>
    private readonly Queue<T> _idle = new();
    private int _count;

    public async Task Show(Func<T, Task> fill)
    {
        if (!_idle.TryDequeue(out var item) && (item = await Create()) == null)
            return;
        await fill(item);
        item.Transform.SetAsLastSibling();
        item.SetActive(true);
        await Wait.Milliseconds(ShowTime, panel.GetDestroyCancellationToken());
        item.SetActive(false);
        _idle.Enqueue(item);
    }

    public void Recycle()
    {
        foreach (var item in _idle)
            item.Recycle();
        _idle.Clear();
    }

    private async Task<T?> Create()
    {
        if (_count >= LimitCount)
            return null;
        _count++;
        var item = await panel.CreateSubView<T>(panel.Transform);
        if (item == null)
            _count--;
        return item;
    }
}
