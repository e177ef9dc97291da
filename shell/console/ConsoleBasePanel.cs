using GameEngine;

namespace Game.Development;

/// <summary>The console itself, or one of its tabs.</summary>
public abstract class ConsoleBasePanel : Component
{
    public virtual GameConfig? GameConfig { get; set; }
    public virtual GameSettings? GameSettings { get; set; }

    /// <summary>Clears the panel's content.</summary>
    public abstract void Reset();

    /// <summary>Rebuilds the panel's content.</summary>
    public abstract void Refresh();

    public void Show() => SetVisible(true);

    public void Hide() => SetVisible(false);

    public void SetVisible(bool value) => Object.Active = value;
}
