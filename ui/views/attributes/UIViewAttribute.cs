namespace Hotfix.Engine.Views;

/// <summary>The UI level of a panel and its behaviour in the layer's stack.</summary>
/// <param name="uiLevel">The canvas, by its name in <see cref="UILevel"/>.</param>
/// <param name="keepAlive">A layer with this flag is hidden instead of recycled when it is left.</param>
/// <param name="fullScreen">The panel covers the screen, so everything below it is hidden.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UIViewAttribute(string uiLevel = UILevel.Undefined, bool keepAlive = false, bool fullScreen = false) : Attribute
{
    public string GetUILevel() => uiLevel;

    public bool GetKeepAlive() => keepAlive;

    public bool GetFullScreen() => fullScreen;

    /// <summary>True for the levels that the layer stacks: windows, dialogs and guide overlays.</summary>
    public bool IsInlayerUI => UILevel.IsInLayer(uiLevel);
}
