namespace Game.Network;

/// <summary>The result of a server request. Failures are reported here and never thrown.</summary>
/// <param name="Ok">The server accepted the request, and <paramref name="Data"/> holds its reply.</param>
/// <param name="NetworkOk">The server answered, even if it refused the request.</param>
/// <param name="Data">The reply message.</param>
/// <param name="RespRet">The server's return code when it refused, else 0.</param>
/// <param name="RespCode">The id of a text that the caller should show; empty for none.</param>
public readonly record struct Response(bool Ok, bool NetworkOk, object? Data, int RespRet, string RespCode)
{
    public static Response From(bool ok, bool networkOk, object? data, int respRet, string respCode) =>
        new(ok, networkOk, data, respRet, respCode);
}
