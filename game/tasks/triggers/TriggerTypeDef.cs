namespace Hotfix.Game.Modules;

/// <summary>What a trigger waits for. Tables hold these numbers; each has a class in the folder of kinds.</summary>
public enum TriggerTypeDef
{
    SceneLevelUp = 0,
    GetNewGoods = 1,
    AddResource = 2,
    ConsumeResource = 3,
    ResourceLessThan = 4,
    UnlockSpecifiedArea = 5,
    UnlockAnyArea = 6,
    ActiveSpecifiedArea = 7,
    ActiveAnyArea = 8,
    MoveAndActiveArea = 9,
    MergeGoods = 10,
    Merge5Goods = 11,
    CompleteAnyOrders = 12,
    PurchaseItems = 13,
    OpenBox = 14,
    HarvestGoods = 15,
    UseCastle = 16,
    UseWorker = 17,
    FellingResourceTree = 18,
    FinishResourceTree = 19,
    ActivityLevelUp = 20,

    /// <summary>Fires for a level-up of any team skill, despite its name.</summary>
    CookingLevelUp = 21,
    OpenActivity = 22,
    GetMainTask = 23,
    FinishMainTask = 24,
    CollectMaterials = 25,
    CollectResources = 26,
    CompleteBuildGoods = 27,
    AddGoods = 28,
    GoodsDigOnce = 29,
    CompleteGuideGroup = 30,
    RunGuideGroup = 31,
    PlayAddGoodsAnimation = 32,
    PopUpPraise = 33,
    AfterEnterScene = 34,
    ActivityOver = 35,
    Purchase = 36,
    ClickUnactivatedArea = 37,

    /// <summary>Has no trigger kind; logging in is the whole condition.</summary>
    Register = 38,
    PlaceOrder = 39,
}
