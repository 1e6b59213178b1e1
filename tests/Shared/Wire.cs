using System.Net;
using System.Net.Sockets;

/// <summary>A connection between the game and a server that tests can cut and restore.</summary>
public sealed class Wire : IDisposable
{
    private readonly IPEndPoint server;
    private readonly IPEndPoint end;
    private readonly List<TcpClient> ends = [];
    private TcpListener? listener;

    public Wire(string serverAddress)
    {
        server = new IPEndPoint(IPAddress.Loopback, new Uri(serverAddress).Port);
        end = Listen(new IPEndPoint(IPAddress.Loopback, 0));
    }

    /// <summary>If true, requests reach the server, but its answers are lost.</summary>
    public bool LosesAnswers { get; set; }

    public string Address => $"http://{end}";

    public void Cut()
    {
        lock (ends)
        {
            listener?.Dispose();
            listener = null;
            foreach (var client in ends)
                client.Dispose();
            ends.Clear();
        }
    }

    public void Mend() => Listen(end);

    public void Dispose() => Cut();

    private IPEndPoint Listen(IPEndPoint address)
    {
        var started = listener = new TcpListener(address);
        started.Start();
        // Not on the test's thread, which may wait for an answer.
        _ = Task.Run(() => Accept(started));
        return (IPEndPoint)started.LocalEndpoint;
    }

    private async Task Accept(TcpListener from)
    {
        try
        {
            while (true)
            {
                var game = await from.AcceptTcpClientAsync();
                var behind = new TcpClient();
                await behind.ConnectAsync(server);
                // Otherwise the system holds back the parts of a long answer, for up to 40 ms each.
                game.NoDelay = behind.NoDelay = true;
                lock (ends)
                {
                    // The connection may have been cut during the two calls above.
                    if (listener != from)
                    {
                        game.Dispose();
                        behind.Dispose();
                        return;
                    }
                    ends.AddRange([game, behind]);
                }
                _ = Forward(game, behind, static () => false);
                _ = Forward(behind, game, () => LosesAnswers);
            }
        }
        catch (Exception error) when (error is SocketException or InvalidOperationException)
        {
            // The connection was cut.
        }
    }

    private static async Task Forward(TcpClient from, TcpClient to, Func<bool> isBroken)
    {
        try
        {
            var (buffer, source) = (new byte[64 * 1024], from.GetStream());
            while (await source.ReadAsync(buffer) is > 0 and var count && !isBroken())
                await to.GetStream().WriteAsync(buffer.AsMemory(0, count));
        }
        catch (Exception error) when (error is IOException or InvalidOperationException)
        {
            // One of the two sides has closed the connection.
        }
        from.Dispose();
        to.Dispose();
    }
}
