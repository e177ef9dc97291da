namespace Hotfix.Game.Common.EventContexts;

/// <param name="NpcId">The hero who levelled up.</param>
/// <param name="Level">The new level.</param>
/// <param name="PropertyChangeDic">By how much each property grew; those that did not are not listed.</param>
public sealed record HeroUpgradeContext(int NpcId, int Level, IReadOnlyDictionary<int, int> PropertyChangeDic);
