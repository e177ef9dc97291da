namespace Game.Network;

public static class HttpClients
{
    /// <summary>Loopback requests bypass the system proxy, which could not reach the built-in server and would see the session.</summary>
    public static HttpClient For(string address, bool followsRedirects) =>
        new(
            new SocketsHttpHandler
            {
                AllowAutoRedirect = followsRedirects,
                UseProxy = !(Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback),
            }
        );
}
