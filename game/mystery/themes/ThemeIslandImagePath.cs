/*
 * Builds the picture paths as constants from shared folders, so that a moved folder is changed in
 * one place; the items load them by the state of a task or stage.
 */
namespace Hotfix.Game.UI.Mystery;

/// <summary>The pictures between which the theme dialog switches.</summary>
public static class ThemeIslandImagePath
{
    private const string Folder = "Assets/Bundles/UI/UIView/ThemeIsLand/Textures/";

    public const string RecvBtnImagePath = Folder + "CopyBtn1.png";
    public const string UnRecvBtnImagePath = Folder + "CopyBtn4.png";
    public const string UnAvailableImageBgPath = Folder + "CopyFrame3.png";
    public const string AvailableImageBgPath = Folder + "CopyFrame4.png";
    /// <summary>
    /// ThemeSliderItem.GetMarkPath chooses among these five marks: the place on the track decides
    /// while a stage is not reached, and afterwards only whether it is the last.
    /// </summary>
    public const string LeftNormalPointPath = Folder + "CopyProgress4.2.png";
    public const string RightNormalPointPath = Folder + "CopyProgress4.4.png";
    public const string MiddleNormalPointPath = Folder + "CopyProgress4.3.png";
    public const string FinishedPointPath = Folder + "CopyProgress1.png";
    public const string FinalFinishedPointPath = Folder + "CopyProgress3.png";
    /// <summary>
    /// The ticket that flies to the score when a task is claimed.
    /// </summary>
    public const string ScrollImagePath = Folder + "CopyTicket.png";
    public const string CoinPath = PathDef.UICommonDir + "Coin.png";
    public const string DiamondPath = PathDef.UICommonDir + "Diamond.png";
    public const string PowerPath = PathDef.UICommonDir + "Energy.png";
}
