namespace Game.Constant;

/// <summary>The events of the game logic. They share one dispatcher with the shell's <see cref="SysEventIdDef"/>. Remarks name the context; an id without one carries none.</summary>
public enum EventIdDef
{
    /// <summary>The shell counts below it.</summary>
    EventIdMin = 1000,

    // UI framework, loading and home-screen effects
    UICreatePanel = 1001, // the panel
    UIRecyclePanel = 1002, // the panel
    UIFullScreenOpen = 1003,
    UIFullScreenRecycle = 1004,
    UIInLayerUICountChanged = 1005, // int: panels on the layer
    UILoadingChange = 1006, // LoadingContext
    UIMaterialAdd = 1007, // UIMaterialAddEventContext
    UIMaterialAddComplete = 1008, // BubbleFromPart
    CheckUIInScreen = 1009, // UIInScreenContext
    ChangeUserIcon = 1010,
    RawFlyItemToUI = 1011, // GoodsEntity
    RawFlyItemToUIComplete = 1012, // GoodsTypeDef
    UiBlockUnlocked = 1013, // UiBlockType
    GMSetUiState = 1014, // (int, bool)

    // Session, account, language and entering the game
    MailStateChange = 1015, // MailStateChangeContext
    GameLanguageChange = 1016,
    EnterGame = 1017, // EnterGameContext
    EnterGameAfter = 1018, // EnterGameContext
    SessionError = 1019,
    UserLogin = 1020, // S2C_Login
    UserLogout = 1021,
    UIDUpdated = 1022,
    FaceBookLoginSuccess = 1023,
    ThirdLoginSuccess = 1024, // ThirdLoginReturn

    // Scene progress and board effects
    SceneLevelChange = 1025, // scene id, new level, old level
    SceneKeyChange = 1026,
    FogUpdate = 1027,
    MergeDisappearEffect = 1028, // EffectViewEventContext
    MergeAppearEffect = 1029, // EffectViewEventContext
    ResourceAddEffect = 1030, // ResourceAddEventContext
    SuperMergeEffect = 1031, // SuperMergeContext
    DropGoodsEffect = 1032, // DropGoodsContext
    FogDisappearEffect = 1033,
    LevelUpEffect = 1034, // LevelUpContext
    BuyLand = 1035, // int: the area id
    RefreshUnlimitedPower = 1036, // int: milliseconds until the counter follows; none when the time is over

    // Scene loading phases
    LoadScenePriority10 = 1037, // LoadSceneContext, like those that follow: areas and blocks
    LoadScenePriority20 = 1038, // items
    LoadScenePriority30 = 1039, // heroes
    LoadScenePriority40 = 1040, // all else
    LoadScenePriority50 = 1041,
    LeaveScene = 1042,
    AfterEnterScene = 1043, // int: the scene id
    BeforeEnterScene = 1044, // int: the scene id

    // Fog areas, keys and NPCs
    SceneMovingTowardsFog = 1045, // int: the area id
    SceneRemoveFog = 1046, // int: the area id
    AreaActivated = 1047, // Area
    AreaUnlocked = 1048, // Area
    KeyCreated = 1049, // Key
    KeyRemoved = 1050, // ulong: the key index
    KeyUnlockArea = 1051, // KeyUnlockAreaEventContext
    NpcAdd = 1052, // int: the islander's goods id

    // UI effects, resources, workers and merge tips
    UIResourceAddEffect = 1053, // UIResourceAddContext
    UIPlayEffect = 1054, // UIPlayEffectEventContext
    CustomUIPlayEffect = 1055, // CustomUIPlayEffectEventContext
    UseMaintainItem = 1056, // ulong: the entity id of the treasure
    ResourcesAddRefresh = 1057, // ResourceAddedEventContext
    ResourcesSubRefresh = 1058, // ResourceConsumedEventContext
    WorkerResourcesRefresh = 1059, // none, or ulong: the item that work began on
    WorkerUse = 1060, // Worker
    QuickWorkerComplete = 1061,
    MergeTipsShow = 1062, // MergeTipsContext
    MergeTipsHide = 1063,

    // Items on the board and their views, shovel and sell
    GoodsAdd = 1064, // ulong: the entity id
    GoodsAppear = 1065,
    GoodsViewAdd = 1066, // GoodsViewAddContext
    GoodsViewRemove = 1067, // GoodsViewRemoveContext
    GoodsViewMergeRemove = 1068, // GoodsViewRemoveContext
    GoodsViewDirectRemove = 1069,
    GoodsViewUpdate = 1070, // IEnumerable<ulong>
    GoodsViewBePushed = 1071, // IEnumerable<ulong>
    GoodsViewMovingBegin = 1072, // GoodsViewMovingContext
    GoodsViewMoving = 1073, // GoodsViewMovingContext
    GoodsViewMovingEnd = 1074, // ulong
    GoodsViewMergePreview = 1075, // GoodsViewMergePreviewContext
    GoodsViewMergePreviewEnd = 1076,
    GoodsBuildCompleted = 1077, // GoodsBuildCompleteEventContext
    GoodsHarvest = 1078, // GoodsEntity
    GoodsHarvestFinished = 1079, // GoodsEntity
    GoodsFellingOnceCompleted = 1080, // GoodsEntity
    GoodsFellingAllCompleted = 1081, // GoodsEntity
    GoodsDigOnceCompleted = 1082, // GoodsEntity
    GoodsDigAllCompleted = 1083, // GoodsEntity
    GoodsMerged = 1084, // GoodsMergedEventContext
    GoodsBoxOpened = 1085, // GoodsEntity
    GoodsCastleProduced = 1086, // GoodsEntity
    GoodsMaterialsCollected = 1087, // GoodsEntity
    GoodsResourcesCollected = 1088, // GoodsResourcesCollectedEventContext
    GoodsCropChange = 1089, // IReadOnlyDictionary<int, int>
    GoodsCastleLevelUpSuccess = 1090, // GoodsEntity
    ShovelUpdated = 1091, // bool: the tool is back on its button
    ShovelGoodsRemove = 1092, // ulong: the entity id
    SellUpdated = 1093, // bool: the tool is back on its button

    // Shops, recharge, manual shop and scratch cards
    ShowConfirmWindow = 1094, // ShopItemContext or ManualShopItemObj
    ConfirmClick = 1095,
    ShowRechargePanel = 1096,
    ShowTipInfo = 1097, // ShopItemObj
    CloseSpecialPanel = 1098,
    CloseSpecialTipPanel = 1099,
    ShowSpecialTipPanelTip = 1100, // Vector3, in the world
    CloseSpecialTipPanelTip = 1101,
    ShopItemPurchase = 1102, // ShopItemContext
    ShopItemPurchaseSucceed = 1103, // int: the offer
    RefreshShopTimeEnd = 1104,
    RefreshShopClick = 1105,
    ShopInfoChange = 1106,
    OnUiBubbleClick = 1107, // ulong: the bubble id
    ShopItemStateChange = 1108, // List<int>: offers
    ClickRecharge = 1109, // RechargeShopItemObj
    ShowRechargeEffect = 1110, // RechargeShopItemObj
    ManualPurchase = 1111, // (ManualShopItemObj, bool isExchange)
    ShowScratcherWindow = 1112, // ManualShopItemObj
    ScratcherTimeEnd = 1113,
    ScratcherClick = 1114, // int: the cell
    ManualShopUpdated = 1115,
    ManualShopInfoChange = 1116,

    // Activities
    CreatActivityContent = 1117, // ActivityObj
    UpdateActivityProgress = 1118, // int activity id, or nothing for all
    ExAwardPurchase = 1119,
    ExAwardPurchaseCompleted = 1120,
    ActivityRefresh = 1121, // int activity id
    ClearActivityElf = 1122, // int activity id
    ActivityAwardReceiver = 1123, // int activity id
    ActivityAwardFlyToBubble = 1124, // Vector3 world position of the bubble
    CloseActivityPanel = 1125,
    ActivityLevelUp = 1126, // (int activity id, int step)
    ActivityOpen = 1127, // int activity id
    ActivityDataLoaded = 1128, // ActivityModule.ActDic
    CreateActivityElf = 1129, // CreateActivityElfContext
    CreateAllActivityElf = 1130, // ActivityObj
    RecycleActivityElf = 1131, // ActivityElfContext
    ActivityOneAwardReceiver = 1132,

    // Gift packs
    GiftTimeEnd = 1133,
    CreatGiftContent = 1134, // TimeLimitGiftObj
    GiftPurchaseSuccess = 1135, // int gift id
    CloseGiftInfoPanel = 1136,
    DailyGiftClose = 1137,
    TimeLimitGiftClose = 1138,

    // Bubbles and drops to other scenes
    CreateShippingBubble = 1139, // ulong
    CreateBubble = 1140, // BubbleContext
    BubbleRefreshData = 1141, // ulong: the bubble id
    BubbleMoveToScene = 1142, // ulong: the bubble id
    BubbleDropFinish = 1143, // ulong: the bubble id
    DropOtherSceneData = 1144, // DropOtherSceneDataContext
    DropOtherSceneDataFinish = 1145,
    CreateOtherSceneBubble = 1146, // Vector3: the screen point from which they fly in
    PlayShowBubbleAnimation = 1147, // ulong: the bubble id
    BubbleDelEvent = 1148, // ulong: the bubble id
    SingleGoodsViewUpdate = 1149, // ulong
    SingleGoodsViewBePushed = 1150, // ulong

    // Materials and recipes
    MaterialAddAnimation = 1151, // GoodsEntity
    MaterialAdd = 1152, // MaterialObj
    MaterialSub = 1153, // MaterialObj
    ShowRecipeCostInfo = 1154,
    CloseRecipeCostInfo = 1155,
    MaterialCollectComplete = 1156,

    // Handbook (photo album)
    HandBookUpdate = 1157,
    CharacterClick = 1158, // int: the place of an islander in the album, or -1 for the selected one
    HandBookGoodsClick = 1159, // int: the goods id
    HandBookStateChange = 1160, // PhotoAlbumModule.StateChangeContext
    HandBookTabButtonLock = 1161,
    HandBookUnlockNewGoods = 1162, // ulong: the entity id
    PressShowHandBookInfo = 1163, // GoodsEntity
    HandBookMergeAnimation = 1164, // GoodsEntity
    HandBookUnLockNewViewAnimation = 1165, // IEnumerable<ulong>

    // Craftsmen, one-time gifts and orders
    CraftsWorkingStart = 1166, // CraftsmenWorkingContext
    CraftsWorkingComplete = 1167,
    OnceGiftOpen = 1168,
    OrderLoadSuccess = 1169,
    PlaceOrderSuccess = 1170, // OrderDetails
    OrderStateChanged = 1171, // OrderDetails
    OrderMaterialRefresh = 1172,
    RecipeUnLocked = 1173, // List<int>: recipe ids
    RecvOrder = 1174, // OrderDetails, still with its recipe and islander

    // Spirits, balloon packages, all-clear
    AppearSpirit = 1175, // List<SpiritContext>
    BreakSpirit = 1176, // int: the spirit id
    AddBalloonPackage = 1177, // int: the goods id
    RemoveBalloonPackage = 1178, // int: the goods id
    ClickAllClear = 1179, // DailyTaskAllClearContext

    // Daily tasks, arrows, castles and buildings, NPCs and heroes, camera
    DailyTaskUpdateState = 1180,
    AddSceneEntityArrow = 1181, // DailyTaskFindType
    AddUIArrow = 1182, // DailyTaskFindType
    PointToSceneNextAreaArrow = 1183,
    SceneMoveToEntity = 1184, // GoodsEntity
    RefreshBuildingToPaymentStatus = 1185, // none, or ulong: the site that found no worker
    CastleFoundationBuildingPalace = 1186, // ulong: the foundation
    CastleCanDevourOnDragBuilding = 1187, // ulong: the dragged item
    CastleCanDevourOnDragBuildingCancel = 1188, // ulong: the dragged item
    CastleDevourOnDragBuildingFinish = 1189, // ulong: the castle
    BuildingMoveToCastleDevour = 1190, // DevouredMessage
    BuildingComplete = 1191, // GoodsEntity
    CharacterStatusChanged = 1192,
    NpcUpgrade = 1193, // HeroUpgradeContext
    NpcExpChange = 1194,
    ClosePanel = 1195,
    HeroAttributeLevelUp = 1196, // (int Property, int Level, int OldLevel)
    HeroExpBookChange = 1197,
    MoveCameraToLookGoods = 1198, // ulong: the entity id

    // Main tasks, theme tasks, praise prompt
    GetNewMainTask = 1199, // List<int>: the task ids, maybe none
    MainTaskProgressUpdate = 1200, // int: the task id
    MainTaskItemUpdate = 1201, // MainTaskRefreshData
    MainTaskFinished = 1202, // int: the task id
    MainTaskItemMoveAnimation = 1203, // MainTaskRefreshData
    ThemeMoveCameraToGoods = 1204, // int: the goods id
    ClickThemeReward = 1205, // ThemeRewardInfo
    ChangeThemeTaskState = 1206,
    PopUpPraiseDialog = 1207, // int: the id of the comment row

    // Tutorial guide
    GuideUIOperate = 1208, // GuideHideMainHomePageMessage
    GuideGridOperate = 1209,
    GuideGoodsOperate = 1210, // GuideChangedGoodsViewState
    GuideChangeGoodsLayer = 1211, // GuideChangeGoodsLayerMessage
    RunGuideGroup = 1212, // int: the group id
    CompleteGuideGroup = 1213, // int: the group id
    MoveCameraLookTiles = 1214, // Cell
    SetSceneCameraDragState = 1215, // bool: whether the player may move the camera
    GuideElementRegister = 1216, // string: the element id
    SetGuideHelpMask = 1217, // bool: whether taps are held back
    GuideStepComplete = 1218,
    GuideClickGoods = 1219, // ulong: the entity id
    GuideBanGoodsMove = 1220, // GuideBanGoodsMovingMessage
    PlayAddGoodsAnimation = 1221, // ulong: the entity id

    // Second island, guide arrow tips
    ViceIslandThemeActivate = 1222,
    ViceIslandTitleChange = 1223,
    ViceIslandTitleStateChange = 1224,
    ViceIslandMaintainScoreChanged = 1225,
    ViceIslandMergeHideUI = 1226, // the merged items
    ShowGuideArrowTips = 1227, // int: the tip id
    RecycleGuideArrowTips = 1228, // int: the tip id

    // Ads, purchases and no-ads time
    PlayAdFinish = 1229,
    AdCountdownFinish = 1230,
    AdProgressUpdated = 1231,
    AdCompleted = 1232, // DailyAdData
    AdUpdated = 1233,
    AdBottleCreated = 1234,
    AdBottleReceived = 1235,
    Purchase = 1236, // PayModule.OrderContext
    SettingGoodsCollect = 1237, // bool
    NoAdsBegin = 1238,
    NoAdsEnd = 1239,

    // Unactivated areas, camera moves, game tasks
    ClickUnactivatedArea = 1240, // Area
    SceneMoveToUIObject = 1241, // UIObject
    SceneMoveToBottle = 1242,
    GameTaskUpdateState = 1243,
    GameTaskReceived = 1244, // GameTaskRecvContext
}
