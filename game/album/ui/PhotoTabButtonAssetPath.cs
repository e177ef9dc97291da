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

    public const string AxeIcon = Dir + "CommonIcon8.png",
        GetIcon = Dir + "CommonIcon9.png";

    /// <summary>Null for a type without icons.</summary>
    public static (string Selected, string UnSelected)? GetIcons(Type type) =>
        type switch
        {
            Type.ActBuilding => GetIcons(Type.House),
            Type.ActBox => GetIcons(Type.Box),
            >= Type.Character and <= Type.Coin => ($"{Dir}CommonIcon{(int)type + 1}.1.png", $"{Dir}CommonIcon{(int)type + 1}.png"),
            >= Type.ViceIslandCommon and <= Type.ViceIslandPrecious => (
                $"{Dir}CopyIcon{type - Type.Coin}.1.png",
                $"{Dir}CopyIcon{type - Type.Coin}.2.png"
            ),
            _ => null,
        };
}
