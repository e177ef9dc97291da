namespace Hotfix.Game.Modules;

/// <summary>The two reward types and the two row ids of the address table.</summary>
public static class PraiseInfoDef
{
    public const int Diamond = 1;
    public const int Gold = 2;
    public const int Score = 10001;
    public const int MakeComplaints = 10002;
}
