namespace Hotfix.Engine.Views;

public enum ViewState
{
    /// <summary>Made, but its fields are not bound yet.</summary>
    Loading = 0,

    /// <summary>Fields and handlers are bound.</summary>
    Activated = 1,

    /// <summary>It hears events.</summary>
    Opened = 2,
    Closed = 3,
}
