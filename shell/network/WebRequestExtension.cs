namespace Game.Network;

public static class WebRequestExtension
{
    /// <summary>Builds an unsent POST request with these bytes as its form-encoded body.</summary>
    public static HttpRequestMessage Post(string uri, byte[] postData) =>
        new(HttpMethod.Post, uri)
        {
            Content = new ByteArrayContent(postData) { Headers = { ContentType = new("application/x-www-form-urlencoded") } },
        };
}
