namespace Hotfix.Common.Constant;

/// <summary>The state of one prize on a festival's track.</summary>
public enum ActivityAwardType
{
    /// <summary>Its step is not reached.</summary>
    Normal = 1,

    /// <summary>Received.</summary>
    Over = 2,

    /// <summary>Reached and not received.</summary>
    Waiting = 3,

    /// <summary>Needs the festival pass.</summary>
    Lock = 4,
}
