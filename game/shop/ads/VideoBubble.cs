namespace Hotfix.Game.UI.Shop;

/// <summary>The <see cref="VideoIcon"/> over things on the board.</summary>
public sealed class VideoBubble : VideoIcon
{
    protected override string NoAdsImage => PathDef.PopupDir + "CommonBubble2-2.png";

    protected override int GetBindingDepth() => 2;
}
