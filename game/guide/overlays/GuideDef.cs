namespace Hotfix.Game.UI.Guide;

public static class GuideDef
{
    /// <summary>The folder of the pictures that lesson steps name.</summary>
    public const string GuideUIPath = "Assets/Bundles/UI/UIView/Guide/Textures/";
}
