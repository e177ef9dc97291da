using GameEngine;

namespace Hotfix.Game.UI.Common.Windows;

/// <summary>The small windows of one panel, one of each kind.</summary>
public sealed class SubWindows(UIPanel owner)
{
    private readonly Dictionary<Type, Task<View?>> _windows = [];

    private IEnumerable<SubWindow> All =>
        _windows.Values.Where(made => made.IsCompletedSuccessfully).Select(made => made.Result).OfType<SubWindow>();

    /// <summary>Creates the window on first use, fills it through the callback and shows it.</summary>
    public async Task Show<T>(Action<T>? fill = null)
        where T : SubWindow
    {
        if (!_windows.TryGetValue(typeof(T), out var made))
            _windows[typeof(T)] = made = owner.CreateSubView(typeof(T), owner.Transform);
        if (await made is not T window)
            return;
        fill?.Invoke(window);
        window.SetVisible(true);
    }

    public void HideAll()
    {
        foreach (var window in All)
            window.HideSelf().Forget();
    }

    public void RecycleAll()
    {
        foreach (var window in All)
            window.Recycle();
        _windows.Clear();
    }
}
