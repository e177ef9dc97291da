namespace Hotfix.Game.Common.EventContexts;

/// <summary>A building is finished: what stood there before, and the item that it has become.</summary>
public sealed record GoodsBuildCompleteEventContext(int PrevGoodsId, ulong NewGoodsEntityId);
