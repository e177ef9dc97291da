namespace Hotfix.Game.UI.Home;

/// <summary>Why a button of a home page is hidden.</summary>
[Flags]
internal enum HideReason
{
    None = 0,

    /// <summary>The player has not unlocked it yet.</summary>
    Locked = 1,

    /// <summary>It is switched off, or has nothing to offer at the moment.</summary>
    Unavailable = 2,
}
