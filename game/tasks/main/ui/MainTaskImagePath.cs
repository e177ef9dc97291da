namespace Hotfix.Game.UI.Tasks;

/// <summary>The icons of what tasks pay.</summary>
public static class MainTaskImagePath
{
    public const string CoinPath = PathDef.UICommonDir + "Coin.png",
        DiamondPath = PathDef.UICommonDir + "Diamond.png",
        ExpPath = PathDef.UICommonDir + "Experience.png";

    /// <summary>Null for a resource that tasks do not pay.</summary>
    public static string? Of(ResourceType type) =>
        type switch
        {
            ResourceType.Gold => CoinPath,
            ResourceType.Diamond => DiamondPath,
            ResourceType.Exp => ExpPath,
            _ => null,
        };
}
