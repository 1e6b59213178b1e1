using Microsoft.Data.Sqlite;

namespace LocalServer.Tests;

/// <summary>An accepted invitation changes two players: both or neither, wherever it ends.</summary>
public sealed class TransactionTests : IDisposable
{
    private const int DiskFull = 13;

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("players");
    private readonly List<string> copies = [];

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void A_request_whose_statements_fail_has_changed_nobody()
    {
        var fails = 0;
        for (var done = false; !done; fails++)
        {
            var left = int.MaxValue;
            using var game = new Friends(Path.Combine(folder.FullName, $"{fails}"), _ =>
            {
                if (left-- == 0)
                    throw new SqliteException("the disk is full", DiskFull);
            });
            left = fails;
            done = game.Accept();
            left = int.MaxValue;
            // It counts once, so a second time tells whether it has counted.
            Assert.Equal(!done, game.Accept());
            Assert.Equal((true, true), game.End());
        }
        // To begin, to read and to write two players, to commit.
        Assert.InRange(fails, 7, 20);
    }

    [Fact]
    public void A_game_that_is_killed_has_kept_a_request_whole_or_not_at_all()
    {
        var watching = false;
        var data = Path.Combine(folder.FullName, "game");
        using var game = new Friends(data, _ =>
        {
            if (watching)
                CopyFiles(data);
        });
        watching = true;
        Assert.True(game.Accept());
        Assert.All(copies, copy => Assert.Equal((false, false), game.Read(copy)));

        copies.Clear();
        CopyFiles(data);
        Assert.Equal((true, true), game.Read(copies.Single()));
        // In the middle of writing the log, too.
        var written = new FileInfo(Path.Combine(data, "players.db-wal")).Length;
        for (var length = 0L; length < written; length += written / 50)
        {
            CopyFiles(data);
            using (var log = new FileStream(Path.Combine(copies[^1], "players.db-wal"), FileMode.Open))
                log.SetLength(length);
            var (invited, inviter) = game.Read(copies[^1]);
            Assert.Equal(invited, inviter);
        }
    }

    /// <summary>What is left on the disk when the process ends now.</summary>
    private void CopyFiles(string data)
    {
        copies.Add(Path.Combine(folder.FullName, $"copy {copies.Count} {Guid.NewGuid()}"));
        Directory.CreateDirectory(copies[^1]);
        foreach (var file in Directory.GetFiles(data, "players.db*"))
            File.Copy(file, Path.Combine(copies[^1], Path.GetFileName(file)));
    }

    /// <summary>A server with two players, one of whom holds the other's invitation.</summary>
    private sealed class Friends : IDisposable
    {
        private readonly string data;
        private readonly GameServer server;
        private readonly AuthData one;
        private readonly AuthData other;
        private readonly string invitation;

        public Friends(string data, Action<string> watch)
        {
            this.data = data;
            var folder = new DataFolder(data);
            server = new GameServer(AllPaths.Table, new Store(folder, watch), folder, new Content(Path.Combine(AppContext.BaseDirectory, "content")), TimeProvider.System, new Random(1), development: false);
            (one, other) = (LogIn("one"), LogIn("other"));
            invitation = Ask<InviteFriendData>(one.sid, "social/invite_friend").uuid;
        }

        public bool Accept() => Ask<DynamicLinkCheckData>(other.sid, "social/check_deeplink", ("uuid", invitation)).done;

        /// <summary>Whether either of them knows, after the server's end.</summary>
        public (bool Invited, bool Inviter) End()
        {
            server.Dispose();
            return Read(data);
        }

        public (bool Invited, bool Inviter) Read(string folder)
        {
            using var store = new Store(new DataFolder(folder));
            return (store.FindPlayer(other.prf_id)?.InvitedBy == one.prf_id, store.FindPlayer(one.prf_id)?.Invited.Contains(other.prf_id) ?? false);
        }

        public void Dispose() => server.Dispose();

        private AuthData LogIn(string device) => Ask<AuthData>("", "auth/android", ("auth_id", device));

        private T Ask<T>(string session, string path, params (string, string)[] form) where T : class =>
            Json.Read<T>(server.Answer(new Asked(session, path, form.ToDictionary(field => field.Item1, field => field.Item2))))!;
    }
}
