namespace Hotfix.Game.Modules;

/// <summary>The two kinds of areas on the second island. Other islands use All.</summary>
public enum AreaType
{
    All = 0,
    Center = 1,
    Outer = 2,
}
