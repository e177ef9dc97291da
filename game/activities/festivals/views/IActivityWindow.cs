namespace Hotfix.Game.UI.Activities;

/// <summary>A window that a festival's entry on the home screen opens.</summary>
public interface IActivityWindow
{
    /// <summary>Sets the callback that runs when the window closes.</summary>
    void SetCloseListener(Action closeAction);
}
