namespace Game.Network;

public static class HttpClients
{
    /// <summary>Calls to this machine never use the system's proxy: it could not reach the game's own server, and would see its secrets.</summary>
    public static HttpClient For(string address, bool followsRedirects) =>
        new(
            new SocketsHttpHandler
            {
                AllowAutoRedirect = followsRedirects,
                UseProxy = !(Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback),
            }
        );
}
