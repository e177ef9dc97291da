using GameEngine;

namespace Hotfix.Game.Modules;

/// <summary>One offer of the tea shop.</summary>
public sealed class ManualShopItemObj(ManualShopItemType type, string nameLocalizeId, string iconPath)
{
    public ManualShopItemType Type => type;
    public string NameLocalizeId => nameLocalizeId;

    /// <summary>A file name among the tea shop's pictures.</summary>
    public string IconPath => iconPath;
    public ManualShopItemStateType StateType { get; set; }

    /// <summary>The price in gold.</summary>
    public int Price { get; set; }

    /// <summary>The diamonds charged in place of the missing gold; the exchange dialog sets the number that it shows.</summary>
    public int DiamondPrice { get; set; }

    /// <summary>The energy that the offer gives; <see cref="ExAction"/> is a bonus on top.</summary>
    public int Action { get; set; }
    public int ExAction { get; set; }

    /// <summary>Only the scratch card's offer uses it.</summary>
    public ScratcherCard Card { get; set; } = new();

    /// <summary>The start of the fly effect; set by the view that shows the offer.</summary>
    public Transform? BtnTransform { get; set; }
}
