namespace Hotfix.Game.UI.Album;

/// <summary>The icons of the album's tabs, and the tags on its photos.</summary>
public static class PhotoTabButtonAssetPath
{
    /// <summary>The album type minus one.</summary>
    public enum Type
    {
        Character,
        House,
        Tree,
        Ax,
        Box,
        Star,
        Coin,
        ViceIslandCommon,
        ViceIslandGeneral,
        ViceIslandPrecious,
        ActBuilding,
        ActBox,
    }

    private const string Dir = "Assets/Bundles/UI/UIView/PhotoAlbum/Textures/";

    public const string SelectedCharacter = Dir + "CommonIcon1.1.png",
        UnSelectedCharacter = Dir + "CommonIcon1.png",
        SelectedHouse = Dir + "CommonIcon2.1.png",
        UnSelectedHouse = Dir + "CommonIcon2.png",
        SelectedTree = Dir + "CommonIcon3.1.png",
        UnSelectedTree = Dir + "CommonIcon3.png",
        SelectedAx = Dir + "CommonIcon4.1.png",
        UnSelectedAx = Dir + "CommonIcon4.png",
        SelectedBox = Dir + "CommonIcon5.1.png",
        UnSelectedBox = Dir + "CommonIcon5.png",
        SelectedStar = Dir + "CommonIcon6.1.png",
        UnSelectedStar = Dir + "CommonIcon6.png",
        SelectedCoin = Dir + "CommonIcon7.1.png",
        UnSelectedCoin = Dir + "CommonIcon7.png",
        SelectedViceIslandCommon = Dir + "CopyIcon1.1.png",
        UnSelectedViceIslandCommon = Dir + "CopyIcon1.2.png",
        SelectedViceIslandGeneral = Dir + "CopyIcon2.1.png",
        UnSelectedViceIslandGeneral = Dir + "CopyIcon2.2.png",
        SelectedViceIslandPrecious = Dir + "CopyIcon3.1.png",
        UnSelectedViceIslandPrecious = Dir + "CopyIcon3.2.png";

    public const string AxeIcon = Dir + "CommonIcon8.png",
        GetIcon = Dir + "CommonIcon9.png";

    /// <summary>Null for a type without icons.</summary>
    public static (string Selected, string UnSelected)? GetIcons(Type type) =>
        type switch
        {
            Type.Character => (SelectedCharacter, UnSelectedCharacter),
            Type.House or Type.ActBuilding => (SelectedHouse, UnSelectedHouse),
            Type.Tree => (SelectedTree, UnSelectedTree),
            Type.Ax => (SelectedAx, UnSelectedAx),
            Type.Box or Type.ActBox => (SelectedBox, UnSelectedBox),
            Type.Star => (SelectedStar, UnSelectedStar),
            Type.Coin => (SelectedCoin, UnSelectedCoin),
            Type.ViceIslandCommon => (SelectedViceIslandCommon, UnSelectedViceIslandCommon),
            Type.ViceIslandGeneral => (SelectedViceIslandGeneral, UnSelectedViceIslandGeneral),
            Type.ViceIslandPrecious => (SelectedViceIslandPrecious, UnSelectedViceIslandPrecious),
            _ => null,
        };
}
