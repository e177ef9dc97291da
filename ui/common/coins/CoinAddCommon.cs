namespace Hotfix.Game.UI.Common;

/// <summary>A counter with a button that leads to where more of it can be had.</summary>
public class CoinAddCommon : CoinCommon;
