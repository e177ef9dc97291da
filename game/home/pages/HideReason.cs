namespace Hotfix.Game.UI.Home;

/// <summary>Why a button of a page is not to be seen.</summary>
[Flags]
internal enum HideReason
{
    None = 0,

    /// <summary>The player has not come so far.</summary>
    Locked = 1,

    /// <summary>Switched off, or there is nothing to get.</summary>
    Nothing = 2,
}
