namespace Game.Hotfix;

public abstract class SinglePanel<T> : SinglePanel
    where T : SinglePanel<T>, new()
{
    public static T? GetPanel() => ManagedPanels.OfType<T>().FirstOrDefault();

    /// <summary>One that exists is used again. Null when its template is missing.</summary>
    public static async Task<T?> Open(object? context = null)
    {
        var panel = GetPanel();
        if (panel == null)
        {
            panel = new T();
            if (!await panel.Load())
                return null;
        }
        panel.Show(context);
        return panel;
    }
}
