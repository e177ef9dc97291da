namespace Hotfix.Common.Constant;

/// <summary>The state of one prize on a festival's track.</summary>
public enum ActivityAwardType
{
    /// <summary>The prize's step is not reached yet.</summary>
    Normal = 1,

    /// <summary>The player has claimed the prize.</summary>
    Over = 2,

    /// <summary>The step is reached and the prize can be claimed.</summary>
    Waiting = 3,

    /// <summary>Needs the festival pass.</summary>
    Lock = 4,
}
