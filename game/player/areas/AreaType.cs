namespace Hotfix.Game.Modules;

/// <summary>The two parts of the second island. Other islands have one.</summary>
public enum AreaType
{
    All = 0,
    Center = 1,
    Outer = 2,
}
