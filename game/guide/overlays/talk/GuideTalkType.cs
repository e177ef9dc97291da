namespace Hotfix.Common.Constant;

/// <summary>How Pip talks in a step.</summary>
public enum GuideTalkType
{
    /// <summary>A speech bubble.</summary>
    Normal = 1,

    /// <summary>A panel with a button.</summary>
    Awake = 2,

    /// <summary>A panel with a picture.</summary>
    MergeTips = 3,

    /// <summary>The panel about how islanders learn.</summary>
    HeroLevelUpTips = 4,
}
