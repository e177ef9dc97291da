namespace Hotfix.Engine.Views;

/// <summary>Where a panel belongs on the screen.</summary>
/// <param name="uiLevel">The canvas, by its name in <see cref="UILevel"/>.</param>
/// <param name="keepAlive">A layer with it is hidden when it is left, and comes back as it was.</param>
/// <param name="fullScreen">It covers everything, so what lies below need not be drawn.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UIViewAttribute(string uiLevel = UILevel.Undefined, bool keepAlive = false, bool fullScreen = false) : Attribute
{
    public string GetUILevel() => uiLevel;

    public bool GetKeepAlive() => keepAlive;

    public bool GetFullScreen() => fullScreen;

    /// <summary>The layer stacks it.</summary>
    public bool IsInlayerUI => UILevel.IsInLayer(uiLevel);
}
