namespace Game.Hotfix;

public abstract class SinglePanel<T> : SinglePanel
    where T : SinglePanel<T>, new()
{
    public static T? GetPanel() => ManagedPanels.OfType<T>().FirstOrDefault();

    /// <summary>Opens the panel, reusing an existing instance. Returns null when its template is missing.</summary>
    public static async Task<T?> Open(object? context = null)
    {
        var panel = GetPanel();
        if (panel == null)
        {
            panel = new T();
            if (!await panel.Load())
                return null;
        }
        panel.OpenWith(context);
        return panel;
    }
}
