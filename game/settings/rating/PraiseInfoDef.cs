namespace Hotfix.Game.Modules;

/// <summary>Numbers of the address table: its two kinds of rewards, and the ids of its two rows.</summary>
public static class PraiseInfoDef
{
    public const int Diamond = 1;
    public const int Gold = 2;
    public const int Score = 10001;
    public const int MakeComplaints = 10002;
}
