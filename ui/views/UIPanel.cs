using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>
/// A window, dialog, overlay or whole screen. It stands on the canvas of its level; a hidden one is parked and stays active, so that its
/// timers go on.
/// </summary>
[ViewLevel(ViewLevel.TopView)]
public abstract class UIPanel : UIView
{
    /// <summary>Something lies over it that covers the whole screen.</summary>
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

    /// <summary>Goes on until <see cref="RecoverFromTempHide"/>, whatever else shows and hides the panel.</summary>
    public bool TempHide() => UpdateVisibility(Visible, tempHidden: true);

    public bool RecoverFromTempHide() => UpdateVisibility(Visible, tempHidden: false);

    /// <summary>Behind its neighbours.</summary>
    public void SetAsFirstSibling()
    {
        if (Transform != null)
            Transform.SetAsFirstSibling();
    }

    protected override bool DoShow() => UpdateVisibility(visible: true, _tempHidden);

    protected override bool DoHide() => UpdateVisibility(visible: false, _tempHidden);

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
