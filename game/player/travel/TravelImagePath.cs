/*
 * Holds the asset paths that TravelItem loads: UpdateButton picks the button picture by
 * TravelState, and UpdateView picks the background material.
 */
namespace Hotfix.Game.UI.Travel;

/// <summary>The button pictures and materials of an entry of the travel dialog.</summary>
public static class TravelImagePath
{
    public const string LockedButtonPath = "Assets/Bundles/UI/UICommon/Buttons/Texures/CopyBtn2.png";
    public const string ProceedButtonPath = "Assets/Bundles/UI/UICommon/Buttons/Texures/CopyBtn4.png";
    public const string LearnMoreButtonPath = "Assets/Bundles/UI/UICommon/Buttons/Texures/CopyBtn1.png";
    /// <summary>
    /// Used for the Locked state alone; LearnMore keeps the normal material.
    /// </summary>
    public const string GrayMaterial = "Assets/Bundles/UI/UIView/Travel/Materials/TravelGray.mat";
    public const string NormalMaterial = "Assets/Bundles/UI/UIView/Travel/Materials/TravelNormal.mat";
}
