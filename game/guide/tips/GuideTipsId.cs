namespace Hotfix.Game.Modules;

/// <summary>The rows of the table of tip arrows. "Physical" is energy.</summary>
public enum GuideTipsId
{
    FirstPhysicalNoEnough = 1,
    FirstOpenBuyPhysicalPanel = 2,
    SecondPhysicalNoEnough = 3,
    SecondPhysicalNoEnoughAddButton = 4,
    BuyWorkerButton = 5,
}
