using System.Net;

namespace Tests.Server;

public sealed class StrangerTests : ServerTest
{
    [Theory]
    [InlineData("Host", "example.com", 0, HttpStatusCode.Forbidden)]
    [InlineData("Origin", "https://example.com", 0, HttpStatusCode.Forbidden)]
    [InlineData("Expect", "100-continue", 3 << 20, HttpStatusCode.RequestEntityTooLarge)]
    public async Task Web_pages_and_huge_requests_are_refused(string header, string value, int bytes, HttpStatusCode status)
    {
        using var http = new HttpClient();
        using var request = new HttpRequestMessage(HttpMethod.Post, Server.Address + "/command");
        request.Content = new ByteArrayContent(new byte[bytes]);
        request.Headers.Add(header, value);
        Assert.Equal(status, (await http.SendAsync(request)).StatusCode);
    }
}
