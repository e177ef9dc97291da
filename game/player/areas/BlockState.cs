namespace Hotfix.Game.Modules;

/// <summary>The numbers are saved.</summary>
public enum BlockState
{
    Open = 0,

    /// <summary>The cell is overgrown until a tree beside it is felled.</summary>
    Lock = 1,
}
