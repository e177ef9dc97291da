using System.Collections.Concurrent;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;

namespace Tests.Framework.Storage;

/// <summary>An HTTP server on the loopback address that serves texts by name, and misbehaves when told to.</summary>
public sealed class FileServer : IDisposable
{
    private readonly WebApplication _app;

    public FileServer()
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseUrls("http://127.0.0.1:0");
        _app = builder.Build();
        _app.Run(Serve);
        Task.Run(() => _app.StartAsync()).Wait();
    }

    public string Url => _app.Urls.First();
    public ConcurrentDictionary<string, string> Files { get; } = [];
    public ConcurrentQueue<string> Requests { get; } = [];

    /// <summary>After half of this file the server falls silent.</summary>
    public string? Stalls { get; set; }

    /// <summary>After half of this file the server hangs up.</summary>
    public string? Breaks { get; set; }

    public void Dispose() => Task.Run(() => _app.DisposeAsync().AsTask()).Wait();

    private async Task Serve(HttpContext http)
    {
        string name = http.Request.Path.Value![1..];
        Requests.Enqueue(name);
        if (!Files.TryGetValue(name, out string? text))
        {
            http.Response.StatusCode = 404;
            return;
        }
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        bool stalls = name == Stalls;
        http.Response.ContentLength = bytes.Length;
        await http.Response.Body.WriteAsync(stalls || name == Breaks ? bytes[..(bytes.Length / 2)] : bytes);
        if (stalls)
            await Task.Delay(Timeout.Infinite, http.RequestAborted);
    }
}
