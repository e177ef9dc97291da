namespace Hotfix.Game.Common.EventContexts;

/// <summary>A lesson lifts items above its dimming mask, or puts them back.</summary>
public sealed record GuideChangeGoodsLayerMessage(bool IsReset, List<ulong> Eids, int ChangeLayerType)
{
    /// <summary>Whether the popups over crops and artworks move with them.</summary>
    public bool MovesHeadTips => ChangeLayerType == 2;
}
