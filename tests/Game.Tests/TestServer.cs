using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading.Channels;
using System.Web;

namespace Game.Tests;

/// <summary>A local server that gives the answers that the test defines, also faulty ones, and records the requests.</summary>
public sealed class TestServer : IDisposable
{
    private readonly Dictionary<string, Queue<Reply>> replies = [];
    private readonly List<string> asked = [];
    private readonly Dictionary<string, Channel<int>> held = [];
    private readonly List<TcpClient> clients = [];
    private TcpListener listener = new(IPAddress.Loopback, 0);

    public TestServer()
    {
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}";
        _ = Serve(listener);
    }

    public string Address { get; }

    /// <summary>False once the test has held an answer back or stopped the server.</summary>
    public bool AnswersAtOnce { get; private set; } = true;

    /// <summary>The requests so far: each path, followed by a space and the form, if there is one.</summary>
    public List<string> Requests
    {
        get
        {
            lock (replies)
                return [.. asked];
        }
    }

    /// <param name="Length">
    /// Announced length in bytes. If the text is shorter, the connection breaks off. Below 0 there is no answer at all.
    /// </param>
    private sealed record Reply(string Text, int Status, int Length);

    /// <summary>Starts the server again, at the same address.</summary>
    public void Start()
    {
        listener = new TcpListener(IPEndPoint.Parse(Address["http://".Length..]));
        listener.Start();
        _ = Serve(listener);
    }

    public void Stop()
    {
        AnswersAtOnce = false;
        listener.Dispose();
        lock (replies)
        {
            foreach (var client in clients)
                client.Dispose();
            clients.Clear();
        }
    }

    /// <summary>Adds an answer for a path. They are given in this order, and the last one is repeated.</summary>
    public TestServer Answer(string path, string text, int status = 200, int length = 0)
    {
        lock (replies)
        {
            if (!replies.TryGetValue(path, out var queue))
                replies.Add(path, queue = []);
            queue.Enqueue(new Reply(text, status, length));
        }
        return this;
    }

    /// <summary>From now on answers for this path wait for <see cref="Release"/>.</summary>
    public TestServer Hold(string path)
    {
        AnswersAtOnce = false;
        lock (replies)
            held[path] = Channel.CreateUnbounded<int>();
        return this;
    }

    /// <summary>Sends this many bytes of a waiting answer, or the rest of it.</summary>
    public TestServer Release(string path, int bytes = int.MaxValue)
    {
        lock (replies)
            held[path].Writer.TryWrite(bytes);
        return this;
    }

    public int Count(string path) => Requests.Count(request => request.Split(' ')[0] == path);

    public void ClearRequests()
    {
        lock (replies)
            asked.Clear();
    }

    public void Dispose() => Stop();

    private async Task Serve(TcpListener on)
    {
        try
        {
            while (true)
            {
                var client = await on.AcceptTcpClientAsync().ConfigureAwait(false);
                lock (replies)
                    clients.Add(client);
                _ = Task.Run(() => Serve(client));
            }
        }
        catch (Exception error) when (error is SocketException or InvalidOperationException)
        {
            // Stopped.
        }
    }

    private async Task Serve(TcpClient client)
    {
        using var _ = client;
        try
        {
            var connection = client.GetStream();
            using var incoming = new StreamReader(connection);
            while (await incoming.ReadLineAsync() is { } request && await Answer(connection, request, await ReadForm(incoming)))
            { }
        }
        catch (Exception error) when (error is IOException or InvalidOperationException or ArgumentException)
        {
            // The game has closed the connection, or the server was stopped, perhaps just before the reader was created.
        }
    }

    private static async Task<string> ReadForm(StreamReader incoming)
    {
        var length = 0;
        while (await incoming.ReadLineAsync() is { Length: > 0 } header)
            if (header.StartsWith("Content-Length:"))
                length = int.Parse(header["Content-Length:".Length..]);
        if (length == 0)
            return "";
        var form = new char[length];
        await incoming.ReadBlockAsync(form);
        return HttpUtility.UrlDecode(new string(form));
    }

    /// <summary>Returns whether the connection stays open.</summary>
    private async Task<bool> Answer(NetworkStream connection, string request, string form)
    {
        var path = request.Split(' ')[1];
        Reply reply;
        Channel<int>? pieces;
        lock (replies)
        {
            asked.Add(request.StartsWith("GET") ? path : $"{path} {form}");
            // The last answer is given to all further requests.
            reply = !replies.TryGetValue(path, out var queue) ? new Reply("{}", 200, 0)
                : queue.Count > 1 ? queue.Dequeue()
                : queue.Peek();
            pieces = held.GetValueOrDefault(path);
        }
        if (reply.Length < 0)
            return false;
        var body = Encoding.UTF8.GetBytes(reply.Text);
        var length = Math.Max(body.Length, reply.Length);
        // Closes the connection that has only checked the server. If the server is stopped later, the game's first request might
        // otherwise still use it, and break off instead of finding no server.
        var stays = path != "/";
        var ending = stays ? "" : "Connection: close\r\n";
        var type = path == "/events" ? "Content-Type: text/event-stream\r\n" : "";
        var header = $"HTTP/1.1 {reply.Status} So\r\n{ending}{type}Content-Length: {length}\r\n\r\n";
        await connection.WriteAsync(Encoding.UTF8.GetBytes(header));
        for (var sent = 0; sent < body.Length;)
        {
            var count = pieces == null ? body.Length : Math.Min(body.Length - sent, await pieces.Reader.ReadAsync());
            await connection.WriteAsync(body.AsMemory(sent, count));
            sent += count;
        }
        return stays && length == body.Length;
    }
}
