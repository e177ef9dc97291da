using System.Numerics;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A building site on a festival island, which takes energy and no worker.</summary>
public sealed class ActivityBuildableGoods : BuildableGoods
{
    protected override bool IsShowCraftsmenMark() => false;

    protected override IHeadPopup AddStartPopup(Vector2 offset) =>
        AddPopup<ActivityBuildPopup>(offset, popup => popup.Refresh(), isHigh: true);
}
