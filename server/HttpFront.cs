using System.Net;
using System.Text.Json;
using Clientproto;
using Google.Protobuf;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Task = System.Threading.Tasks.Task;

namespace LocalServer;

/// <summary>Routes HTTP requests, and unpacks and packs the envelope around every command.</summary>
internal sealed class HttpFront(GameService game, ServerOptions options) : IHttpApplication<HttpContext>
{
    public Func<ID, Mishap?>? Mishaps { get; set; }

    public HttpContext CreateContext(IFeatureCollection contextFeatures) => new DefaultHttpContext(contextFeatures);

    public void DisposeContext(HttpContext context, Exception? exception) { }

    public Task ProcessRequestAsync(HttpContext context) =>
        context.Request.Path.Value switch
        {
            _ when !IsFromThisMachine(context.Request) => FailAsync(context, HttpStatusCode.Forbidden),
            "/clientversion" => SendAsync(
                context,
                "application/json",
                JsonSerializer.SerializeToUtf8Bytes(options.ClientVersion, JsonSerializerOptions.Web)
            ),
            "/account" => AnswerAsync(context, (command, _) => LookUp(command, context.Connection.LocalPort)),
            "/command" => AnswerAsync(context, game.Answer),
            _ => FailAsync(context, HttpStatusCode.NotFound),
        };

    /// <summary>A web page in the player's browser can reach the port too. Such a request has an Origin header or a foreign host.</summary>
    private static bool IsFromThisMachine(HttpRequest request) =>
        request.Host.Host is "127.0.0.1" or "localhost" && !request.Headers.ContainsKey("Origin");

    private async Task AnswerAsync(HttpContext context, Func<ID, PackReq, ByteString> serve)
    {
        using var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);
        PackReq request;
        try
        {
            request = PackReq.Parser.ParseFrom(body.GetBuffer(), 0, (int)body.Length);
        }
        catch (InvalidProtocolBufferException)
        {
            await FailAsync(context, HttpStatusCode.BadRequest);
            return;
        }
        var mishap = Mishaps?.Invoke((ID)request.Cmd) ?? new Mishap();
        var answer = Answer(request, serve, mishap);
        await Task.Delay(mishap.Delay, options.Clock, context.RequestAborted);
        await SendAsync(context, "application/x-protobuf", mishap.Body ?? answer.ToByteArray());
    }

    private PackResp Answer(PackReq request, Func<ID, PackReq, ByteString> serve, Mishap mishap)
    {
        var answer = mishap switch
        {
            { Reply: { } reply } => new PackResp { RespData = reply.ToByteString() },
            { Code: not 0 and var code } => new PackResp { Ret = code },
            _ => Serve(request, serve),
        };
        answer.Cmd = request.Cmd;
        // The client sets its clock by every answer, whatever came of the command.
        answer.ServerTime = options.Clock.GetUtcNow().ToUnixTimeSeconds();
        options.Log($"{(ID)request.Cmd} of {request.Uid}: {answer.Ret}");
        return answer;
    }

    private PackResp Serve(PackReq request, Func<ID, PackReq, ByteString> serve)
    {
        try
        {
            return new PackResp { RespData = serve((ID)request.Cmd, request) };
        }
        catch (RefusedException refusal)
        {
            return new PackResp { Ret = (int)refusal.Code };
        }
        catch (Exception error)
        {
            // A full disk or a message that cannot be read must reach the player as a failure, not as silence.
            options.LogError($"{(ID)request.Cmd} failed: {error}");
            bool isDisk = error is (IOException or UnauthorizedAccessException) and not InvalidProtocolBufferException;
            return new PackResp { Ret = (int)(isDisk ? ReturnCode.NotSaved : ReturnCode.Failed) };
        }
    }

    private static ByteString LookUp(ID command, int port) =>
        command == ID.GetFrondendAddress
            ? new S2C_GetFrontendAddress { Address = $"http://{IPAddress.Loopback}:{port}" }.ToByteString()
            : throw new RefusedException(ReturnCode.Failed);

    private static Task FailAsync(HttpContext context, HttpStatusCode status)
    {
        context.Response.StatusCode = (int)status;
        return Task.CompletedTask;
    }

    private static async Task SendAsync(HttpContext context, string type, byte[] body)
    {
        context.Response.ContentType = type;
        context.Response.ContentLength = body.Length;
        await context.Response.Body.WriteAsync(body, context.RequestAborted);
    }
}
