namespace Hotfix.Game.UI.Common.Permanent;

/// <summary>A text around the icon of the goods to merge.</summary>
public sealed record GoodsMergeTipsContext(string FrontPartTips, string BackPartTips, int MergeGoodsId) : NotificationContext;
