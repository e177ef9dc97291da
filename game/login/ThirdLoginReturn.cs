namespace Hotfix.Game.Sdk;

/// <summary>The result of a third-party login. It is not a record, because a record's ToString would print the token.</summary>
public sealed class ThirdLoginReturn
{
    public bool Success { get; init; }

    /// <summary>The login was refused because another one is still running.</summary>
    public bool IsProcess { get; init; }
    public string UserId { get; init; } = "";
    public string Token { get; init; } = "";
    public string Message { get; init; } = "";
    public string Appid { get; init; } = "";

    /// <summary>Set by the panel that dispatches this result.</summary>
    public CLoginWay LoginWay { get; set; }
}
