namespace Hotfix.Game.Sdk;

/// <summary>What came of a login. The token opens the account, so this is no record: those show all they hold.</summary>
public sealed class ThirdLoginReturn
{
    public bool Success { get; init; }

    /// <summary>Refused, because another login is still on its way.</summary>
    public bool IsProcess { get; init; }
    public string UserId { get; init; } = "";
    public string Token { get; init; } = "";
    public string Message { get; init; } = "";
    public string Appid { get; init; } = "";

    /// <summary>Set by whoever hands the login on.</summary>
    public CLoginWay LoginWay { get; set; }
}
