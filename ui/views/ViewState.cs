namespace Hotfix.Engine.Views;

public enum ViewState
{
    /// <summary>Created, but its fields are not bound yet.</summary>
    Loading = 0,

    /// <summary>Fields and handlers are bound.</summary>
    Activated = 1,

    /// <summary>Open; its event handlers are registered.</summary>
    Opened = 2,
    Closed = 3,
}
