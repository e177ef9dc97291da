using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>
/// A window, dialog, overlay or whole screen on the canvas of its UI level. A hidden panel is moved to the cache canvas and keeps its own
/// active flag, so that its timers keep running.
/// </summary>
[ViewLevel(ViewLevel.TopView)]
public abstract class UIPanel : UIView, IUIPanel
{
    /// <summary>True while a full-screen panel covers this one.</summary>
    private bool _tempHidden;

    private static IUIManager UI => HotfixApp.Instance().GetUIManager();

    private bool IsOnScreen => Visible && !_tempHidden;

    public virtual bool PlaceToCanvas() => PlaceTo(GetTopViewInitialParent());

    public virtual bool PlaceToCache()
    {
        if (PlaceTo(UI.GetCanvasByViewLevel(UILevel.Cache)))
            return true;
        Logger.Warning(LogTagDef.UI, "View {0} There is no UICache", GetType());
        return false;
    }

    /// <summary>Hides the panel until <see cref="RecoverFromTempHide"/>, independently of <see cref="ObjectView.Visible"/>.</summary>
    public bool TempHide() => UpdateVisibility(Visible, tempHidden: true);

    public bool RecoverFromTempHide() => UpdateVisibility(Visible, tempHidden: false);

    /// <summary>Draws the panel behind its siblings.</summary>
    public void SetAsFirstSibling()
    {
        if (Transform != null)
            Transform.SetAsFirstSibling();
    }

    protected override bool DoShow()
    {
        Logger.Debug(LogTagDef.UI, $"View {GetType()} DoShow");
        return UpdateVisibility(visible: true, _tempHidden);
    }

    protected override bool DoHide()
    {
        Logger.Debug(LogTagDef.UI, $"View {GetType()} DoHide");
        return UpdateVisibility(visible: false, _tempHidden);
    }

    protected override Transform? GetTopViewInitialParent() =>
        GetViewAttribute() is { } place ? UI.GetCanvasByViewLevel(place.GetUILevel()) : null;

    protected override void AfterCreated() => GameEvents.Dispatch(EventIdDef.UICreatePanel, this);

    protected override void BeforeRecycle() => GameEvents.Dispatch(EventIdDef.UIRecyclePanel, this);

    private bool UpdateVisibility(bool visible, bool tempHidden)
    {
        bool wasOnScreen = IsOnScreen;
        (Visible, _tempHidden) = (visible, tempHidden);
        return IsOnScreen != wasOnScreen && (IsOnScreen ? PlaceToCanvas() : PlaceToCache());
    }

    private bool PlaceTo(Transform? canvas)
    {
        if (canvas == null)
            return false;
        SetParent(canvas);
        return true;
    }
}
