using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A building site on a festival island, which takes energy and no worker.</summary>
public sealed class ActivityBuildableGoods : BuildableGoods
{
    private readonly HeadPopup<ActivityBuildPopup> _activityBuildPopup;

    public ActivityBuildableGoods() => _activityBuildPopup = AddPopup<ActivityBuildPopup>(GoodsDef.PopupOffset, isHigh: true);

    protected override IHeadPopup StartPopup => _activityBuildPopup;

    protected override bool IsShowCraftsmenMark() => false;

    protected override Task ShowStartPopup() => _activityBuildPopup.Show(popup => popup.Refresh());
}
