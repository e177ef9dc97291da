using System.Net;
using System.Net.Sockets;

namespace Tests.Shell;

/// <summary>A loopback web server whose replies, and their timing, the test controls.</summary>
public sealed class TestServer : IDisposable
{
    private readonly HttpListener _listener = new();

    public TestServer()
    {
        // Ask the system for a free port; the listener cannot.
        using (var socket = new TcpListener(IPAddress.Loopback, 0))
        {
            socket.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)socket.LocalEndpoint).Port}";
        }
        _listener.Prefixes.Add(Address + "/");
        _listener.Start();
        Task.Run(Serve);
    }

    public string Address { get; }
    public Func<byte[], (int Status, byte[] Body)> Answer { get; set; } = _ => (200, []);

    /// <summary>Replies are held back until this task completes.</summary>
    public Task Gate { get; set; } = Task.CompletedTask;

    /// <summary>"POST /path?query content-type" of each request.</summary>
    public List<string> Requests { get; } = [];

    public void Dispose() => _listener.Close();

    /// <summary>Steps the game until the reply is there; the network needs real time for that.</summary>
    public static T Wait<T>(TestLoop loop, Task<T> task)
    {
        for (int i = 0; i < 5000 && !task.IsCompleted; i++)
        {
            Thread.Sleep(1);
            loop.Loop.Step(.001f);
        }
        Assert.True(task.IsCompleted, "No reply came.");
        return task.GetAwaiter().GetResult();
    }

    private async Task Serve()
    {
        while (_listener.IsListening)
        {
            var context = await _listener.GetContextAsync();
            _ = Task.Run(() => Reply(context));
        }
    }

    private async Task Reply(HttpListenerContext context)
    {
        using var body = new MemoryStream();
        await context.Request.InputStream.CopyToAsync(body);
        lock (Requests)
            Requests.Add($"{context.Request.HttpMethod} {context.Request.Url!.PathAndQuery} {context.Request.ContentType}");
        await Gate;
        var (status, reply) = Answer(body.ToArray());
        context.Response.StatusCode = status;
        if (status == 302)
            context.Response.RedirectLocation = Address + "/elsewhere";
        context.Response.Close(reply, false);
    }
}
