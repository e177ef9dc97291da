namespace Hotfix.Common.Constant;

/// <summary>Rows of the music table.</summary>
public enum MusicIdDef
{
    None = 0,
    Login = 1,
    Home = 2,
    Mystery = 3,
    Pirate = 4,
}
