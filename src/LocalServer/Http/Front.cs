using System.Net;
using System.Net.ServerSentEvents;
using System.Net.Sockets;
using System.Text;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace LocalServer;

/// <summary>
/// The web server alone, without the framework's hosting around it: the game's start doesn't wait for what it never uses.
/// </summary>
internal sealed class Front : IHttpApplication<HttpContext>
{
    private const string Json = "application/json";
    private const int LongestForm = 1 << 20;

    private readonly Content content;
    private readonly Func<Asked, Task<string>> answer;
    private readonly Func<CancellationToken, IAsyncEnumerable<SseItem<string>>> listen;
    private readonly CancellationTokenSource stopping = new();
    private readonly Task<KestrelServer> server;

    /// <param name="listen">What a game hears that has asked for "/events", until one of them ends it.</param>
    public Front(Content content, Func<Asked, Task<string>> answer, Func<CancellationToken, IAsyncEnumerable<SseItem<string>>> listen)
    {
        (this.content, this.answer, this.listen) = (content, answer, listen);
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        socket.Listen();
        Address = $"http://{socket.LocalEndPoint}";
        server = Task.Run(() => Start(socket));
    }

    public string Address { get; }

    public void Stop() => Task.Run(async () =>
    {
        using var running = await server;
        await stopping.CancelAsync();
        await running.StopAsync(CancellationToken.None);
    }).Wait();

    /// <summary>Takes over a socket that listens already.</summary>
    private async Task<KestrelServer> Start(Socket socket)
    {
        var options = new KestrelServerOptions { AddServerHeader = false, Limits = { MaxRequestBodySize = LongestForm } };
        options.Listen(socket.LocalEndPoint!);
        var sockets = new SocketTransportOptions { CreateBoundListenSocket = _ => socket };
        var running = new KestrelServer(Options.Create(options),
            new SocketTransportFactory(Options.Create(sockets), NullLoggerFactory.Instance), NullLoggerFactory.Instance);
        await running.StartAsync(this, CancellationToken.None);
        return running;
    }

    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    public void DisposeContext(HttpContext context, Exception? exception)
    {
    }

    public async Task ProcessRequestAsync(HttpContext context)
    {
        var path = context.Request.Path.Value!;
        if (Content.Holds(path))
            await Send(context, content.Find(path), path.EndsWith(".html") ? "text/html" : Json);
        else if (path == "/events")
            await SendEvents(context);
        // "/session/path", where the session may be missing but not its slash.
        else if (path.Split('/', 3) is [_, var session, var rest])
            await Send(context, Encoding.UTF8.GetBytes(await answer(new Asked(session, rest, await FormOf(context.Request), context.Request.Headers[Const.WORD_HEADER].ToString()))));
        else
            await Send(context, null);
    }

    private static async Task<Dictionary<string, string>> FormOf(HttpRequest request)
    {
        var form = new Dictionary<string, string>();
        if (request.HasFormContentType)
            foreach (var (name, value) in await request.ReadFormAsync())
                form[name] = value.ToString();
        return form;
    }

    private async Task SendEvents(HttpContext context)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, stopping.Token);
        context.Response.ContentType = "text/event-stream";
        try
        {
            await SseFormatter.WriteAsync(listen(end.Token), context.Response.Body, end.Token);
        }
        catch (OperationCanceledException)
        {
            // The game or the server ends.
        }
    }

    private static async Task Send(HttpContext context, byte[]? body, string type = Json)
    {
        context.Response.StatusCode = body != null ? StatusCodes.Status200OK : StatusCodes.Status404NotFound;
        context.Response.ContentType = type + "; charset=utf-8";
        context.Response.ContentLength = body?.Length ?? 0;
        await context.Response.Body.WriteAsync(body);
    }
}
