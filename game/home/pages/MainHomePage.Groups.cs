/*
 * Shows and hides whole groups of the main island's page on request. Guide messages choose between
 * the page, its top and its sides, while GMSetUiState takes a number for one group or all. The two
 * group differently: the festival panel goes with the top for guides, but with the left group in
 * GMSetUiState.
 */
using GameEngine;

namespace Hotfix.Game.UI.Home;

// Stories and lessons hide parts of the page; each groups the parts in its own way.
public sealed partial class MainHomePage
{
    [GameObject("PanelBG/ImageGoodsTaskContent")]
    public SceneObject ImageGoodsTaskContent = null!;

    [GameObject("PanelBG/PanelGift")]
    public SceneObject PanelGift = null!;

    [GameObject("PanelBG/PanelTask")]
    public SceneObject PanelTask = null!;

    [Event(EventIdDef.GuideUIOperate)]
    public void OnGuideUIOperate(IEvent e)
    {
        if (!e.TryGetContext<GuideHideMainHomePageMessage>(out var message))
            return;
        // A message that ends the hiding becomes 0, which relies on none of the positions compared
        // below being 0. Each message sets the full state, so hiding the sides after the top
        // brings the top back.
        var hidden = message.IsHide ? message.UIPosition : 0;
        SetActive(hidden != HideUIPosition.All);
        ShowParts(hidden != HideUIPosition.Top, PanelTop, ImageGoodsTaskContent, PanelActivityObj.Object);
        ShowParts(hidden != HideUIPosition.LeftAndRight, PanelTask, PanelRightBottom, PanelGift);
    }

    protected override void GMSetUiState(int targetUi, bool isShow)
    {
        // 1 is the top, 2 the left, 3 the right, and 4 passes all three tests. So 2 with false
        // hides the left group and leaves the rest as it was.
        if (targetUi is 1 or 4)
            ShowParts(isShow, PanelTop);
        if (targetUi is 2 or 4)
            ShowParts(isShow, ImageGoodsTaskContent, PanelTask, PanelActivityObj.Object);
        if (targetUi is 3 or 4)
            ShowParts(isShow, PanelGift, PanelRightBottom);
    }

    private static void ShowParts(bool isShown, params ReadOnlySpan<SceneObject> parts)
    {
        foreach (var part in parts)
            part.Active = isShown;
    }
}
