namespace Game.Network;

public static class WebRequestExtension
{
    /// <summary>A request, not yet sent, that posts the bytes of a form as they are.</summary>
    public static HttpRequestMessage Post(string uri, byte[] postData) =>
        new(HttpMethod.Post, uri)
        {
            Content = new ByteArrayContent(postData) { Headers = { ContentType = new("application/x-www-form-urlencoded") } },
        };
}
