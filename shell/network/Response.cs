namespace Game.Network;

/// <summary>What a module learns of its request, which never fails by throwing.</summary>
/// <param name="Ok">The server accepted the request, and <paramref name="Data"/> holds its reply.</param>
/// <param name="NetworkOk">The server answered, whatever it said.</param>
/// <param name="Data">The reply message.</param>
/// <param name="RespRet">The server's return code when it refused, else 0.</param>
/// <param name="RespCode">The id of a text that the caller should show; empty for none.</param>
public readonly record struct Response(bool Ok, bool NetworkOk, object? Data, int RespRet, string RespCode)
{
    public static Response From(bool ok, bool networkOk, object? data, int respRet, string respCode) =>
        new(ok, networkOk, data, respRet, respCode);
}
