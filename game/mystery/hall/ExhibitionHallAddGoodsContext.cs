namespace Hotfix.Common.Utils;

/// <summary>One reward of a level of a hall. The id is that of goods, else 0.</summary>
public sealed record ExhibitionHallAddGoodsContext(RewardTypeDef RewardType, int ResourceId, int ResourceNum);
