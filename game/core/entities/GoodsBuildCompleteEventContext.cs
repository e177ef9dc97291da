namespace Hotfix.Game.Common.EventContexts;

/// <summary>Describes a finished building: the goods id of its site, and the new item.</summary>
public sealed record GoodsBuildCompleteEventContext(int PrevGoodsId, ulong NewGoodsEntityId);
