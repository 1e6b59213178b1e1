using System.Net;
using System.Net.Sockets;
using System.Web;

namespace Game.Tests;

/// <summary>Answers on the loopback with what the test says, and notes what it was asked.</summary>
public sealed class TestServer : IDisposable
{
    private readonly Dictionary<string, Queue<Reply>> replies = [];
    private HttpListener? listener;

    public TestServer()
    {
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        Address = $"http://{free.LocalEndpoint}";
        free.Stop();
        Start();
    }

    public string Address { get; }

    /// <summary>Paths as they were sent, with the form behind a space.</summary>
    public List<string> Asked { get; } = [];

    /// <param name="Length">Announced but not sent in full if it is longer than the text.</param>
    private sealed record Reply(string Text, int Status, int Length);

    public void Start()
    {
        listener = new HttpListener { Prefixes = { Address + "/" } };
        listener.Start();
        _ = Serve(listener);
    }

    public void Stop() => listener?.Close();

    /// <summary>The next answer for a path; the last one of a path stays.</summary>
    public TestServer Answer(string path, string text, int status = 200, int length = 0)
    {
        lock (replies)
        {
            if (!replies.TryGetValue(path, out var queue)) replies.Add(path, queue = []);
            queue.Enqueue(new Reply(text, status, length));
        }
        return this;
    }

    public int Count(string path)
    {
        lock (replies) return Asked.Count(asked => asked.Split(' ')[0] == path);
    }

    public void Dispose() => Stop();

    private async Task Serve(HttpListener on)
    {
        try
        {
            while (true) Send(await on.GetContextAsync().ConfigureAwait(false));
        }
        catch (Exception error) when (error is HttpListenerException or ObjectDisposedException)
        {
            // Stopped.
        }
    }

    private void Send(HttpListenerContext context)
    {
        var path = context.Request.RawUrl!;
        var form = new StreamReader(context.Request.InputStream).ReadToEnd();
        Reply reply;
        lock (replies)
        {
            Asked.Add(context.Request.HttpMethod == "GET" ? path : $"{path} {HttpUtility.UrlDecode(form)}");
            reply = !replies.TryGetValue(path, out var queue) ? new Reply("{}", 200, 0) : queue.Count > 1 ? queue.Dequeue() : queue.Peek();
        }
        try
        {
            var body = System.Text.Encoding.UTF8.GetBytes(reply.Text);
            context.Response.StatusCode = reply.Status;
            context.Response.ContentLength64 = Math.Max(body.Length, reply.Length);
            context.Response.OutputStream.Write(body);
            if (reply.Length > body.Length) context.Response.Abort();
            else context.Response.Close();
        }
        catch (Exception error) when (error is HttpListenerException or InvalidOperationException)
        {
            // Whoever asked has hung up.
        }
    }
}
