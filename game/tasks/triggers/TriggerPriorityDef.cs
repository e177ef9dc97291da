namespace Hotfix.Game.Modules;

/// <summary>Handler priorities; higher runs first. The names say which feature uses a value, but any number is valid.</summary>
public enum TriggerPriorityDef
{
    Low = 0,
    SceneCameraMove = 1,
    SceneCameraMoveHigh = 10,
    LeaveScene = 18,
    ShowChain = 19,
    ShowGift = 20,
    ShowActivity = 30,
    ShowNewOrder = 40,
    ActivityProgressPopup = 50,
    ShowMainTask = 80,
    Guide = 90,

    /// <summary>Before the lessons, tasks and recipes that the level unlocks.</summary>
    ShowLevelUpgrade = 95,
    EnterPlot = 100,
    Normal = 1000,
    High = 2000,
    ShowAreaActive = 2001,
}
