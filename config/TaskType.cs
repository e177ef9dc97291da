namespace Hotfix.Common.Constant;

/// <summary>What a task asks for, as its table row says.</summary>
public enum TaskType
{
    MergeGoods = 1,
    Merge5Goods = 2,
    FinishOrder = 3,
    ShopType = 4,
    UseCoin = 5,
    FinishAllTasks = 6,
    ClearMist = 7,
    Felling = 8,
    OpenBox = 9,
    CollectGoods = 10,
    GoblinType = 11,
    UnLockGoods = 12,
    UseCastle = 13,
    FellingTree = 14,
    UseDiamond = 15,
    BuildingGoods = 16,
    AddGoods = 17,
    GoodsDig = 18,
    SceneLevel = 19,
    PowerConsume = 20,
    Register = 21,
}
