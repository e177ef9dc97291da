namespace Game.Constant;

/// <summary>
/// The events of the shell and of the board's behaviours. The game logic's events share the dispatcher, with ids from 1000.
/// </summary>
public enum SysEventIdDef
{
    NetworkConnectError = 0,
    NetworkConnectTimeout = 1,
    NetworkConnectSuccess = 2,
    NetworkReconnectStart = 3,
    NetworkReconnectSuccess = 4,
    NetworkReconnectFailed = 5,
    NetworkHeartBeatTimeout = 6,
    NetworkDetectServerClosed = 7,
    GameFPSChange = 8,
    GameFocusChange = 9,
    GameWantsToQuit = 10,
    UserLogout = 11,
    LanguageMiss = 12,
    DragSpawningStart = 13,
    DragSpawningMoving = 14,
    DragSpawningEnd = 15,
    BoardChangeSpeed = 16,
    FogClick = 17,
    GoodsMovingBegin = 18,
    GoodsMoving = 19,
    GoodsMovingEnd = 20,
    GoodsMovingComplete = 21,
    GoodsDisappear = 22,
    GoodsAfterAppear = 23,
    GoodsClick = 24,
    ArtworkClick = 25,
    NotificationOnForeground = 26,
    NotificationOnBackground = 27,
}
