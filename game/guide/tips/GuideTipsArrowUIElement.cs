namespace Hotfix.Game.Modules;

/// <summary>The buttons that tip arrows point at.</summary>
public enum GuideTipsArrowUIElement
{
    MainPhysicalAdd = 1,
    BuyPhysicalFreeButton = 2,
    BuyPhysicalScratchButton = 3,
    MainWorkerAdd = 4,
}
