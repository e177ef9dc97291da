namespace Hotfix.Engine.Views;

public enum ViewLevel
{
    Undefine = 0,

    /// <summary>Stands by itself and has assets of its own.</summary>
    TopView = 1,

    /// <summary>Part of another view.</summary>
    SubView = 2,
}
