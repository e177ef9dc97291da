using GameEngine;

namespace Hotfix.Game.UI.Home;

// Stories and lessons hide parts of the page; each groups the parts in its own way.
public abstract partial class HomePage
{
    protected virtual SceneObject[] LeftParts => [PanelActivityObj.Object];
    protected virtual SceneObject[] RightParts => [PanelRightBottom];

    /// <summary>What a lesson hides together with the top of the page.</summary>
    protected virtual SceneObject[] TopOfLessons => [PanelTop, PanelActivityObj.Object];

    /// <summary>What a lesson hides at both sides of the page.</summary>
    protected virtual SceneObject[] SidesOfLessons => RightParts;

    [Event(EventIdDef.GMSetUiState)]
    public void OnGMSetUiState(IEvent e)
    {
        if (e.TryGetContext<(int, bool)>(out var state) && state is var (targetUi, isShow))
            GMSetUiState((PagePart)targetUi, isShow);
    }

    [Event(EventIdDef.GuideUIOperate)]
    public void OnGuideUIOperate(IEvent e)
    {
        if (!e.TryGetContext<GuideHideMainHomePageMessage>(out var message))
            return;
        var hidden = message.IsHide ? message.UIPosition : 0;
        SetActive(hidden != HideUIPosition.All);
        ShowParts(hidden != HideUIPosition.Top, TopOfLessons);
        ShowParts(hidden != HideUIPosition.LeftAndRight, SidesOfLessons);
    }

    private void GMSetUiState(PagePart target, bool isShow)
    {
        if (target is PagePart.Top or PagePart.All)
            PanelTop.Active = isShow;
        if (target is PagePart.Left or PagePart.All)
            ShowParts(isShow, LeftParts);
        if (target is PagePart.Right or PagePart.All)
            ShowParts(isShow, RightParts);
    }

    private static void ShowParts(bool isShown, SceneObject[] parts)
    {
        foreach (var part in parts)
            part.Active = isShown;
    }
}
