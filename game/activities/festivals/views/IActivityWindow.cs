namespace Hotfix.Game.UI.Activities;

/// <summary>The window behind a festival's entry.</summary>
public interface IActivityWindow
{
    /// <summary>Called when the window closes.</summary>
    void SetCloseListener(Action closeAction);
}
