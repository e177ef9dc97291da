namespace Hotfix.Common.Constant;

public static class AudioDef
{
    /// <summary>The name of the scene object that holds the audio groups.</summary>
    public const string AudioRootName = "Audio";
}
