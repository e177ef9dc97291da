namespace Hotfix.Game.Common.EventContexts;

/// <summary>A lesson makes items untouchable, or touchable again.</summary>
/// <param name="FreeMoveGoods">Items to be drawn above the lesson's dimming mask.</param>
public sealed record GuideChangedGoodsViewState(bool IsNormalState, List<ulong> Goods, List<ulong> FreeMoveGoods);
