namespace Hotfix.Engine.Views;

public enum ViewLevel
{
    Undefine = 0,

    /// <summary>An independent view with its own asset pool.</summary>
    TopView = 1,

    /// <summary>Part of another view.</summary>
    SubView = 2,
}
