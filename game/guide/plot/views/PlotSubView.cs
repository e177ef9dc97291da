using GameEngine;

namespace Hotfix.Game.UI.Plot;

/// <summary>A part of the story's panel.</summary>
public abstract class PlotSubView : UIItem
{
    protected PlotContexts PlotContexts { get; private set; } = null!;

    /// <summary>Logs a warning and returns null when it is not found.</summary>
    public static Transform? GetChild(Transform parent, string path)
    {
        var child = parent.Find(path)?.Transform;
        if (child == null)
            Logger.Warning(LogTagDef.Plot, "Child not found: {0}, parent: {1}", path, parent.Object);
        return child;
    }

    /// <inheritdoc cref="GetChild"/>
    public static T? GetComponent<T>(SceneObject owner)
        where T : Component
    {
        var component = owner.GetComponent<T>();
        if (component == null)
            Logger.Warning(LogTagDef.Plot, "Component not found: {0}, parent: {1}", typeof(T).Name, owner);
        return component;
    }

    public void SetPlotContexts(PlotContexts contexts)
    {
        PlotContexts = contexts ?? throw new ArgumentNullException(nameof(contexts));
        SetPlotSubViewContexts(contexts);
    }

    /// <summary>Stops all movement and shows nothing, as before the story.</summary>
    public abstract void Reset();

    /// <summary>Speeds up the running animations.</summary>
    public abstract void Forward();

    /// <summary>Overrides pass the contexts on to their own sub-views.</summary>
    protected virtual void SetPlotSubViewContexts(PlotContexts contexts) { }

    protected override bool OnClose()
    {
        Reset();
        return base.OnClose();
    }
}
