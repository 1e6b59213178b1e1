namespace LocalServer.Tests;

/// <summary>
/// The changes of a request are saved completely or not at all. The example is an accepted invitation, which changes two players.
/// </summary>
public sealed class TransactionTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("players");
    private readonly List<string> copies = [];

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void A_request_with_a_failing_statement_changes_no_player()
    {
        var fails = 0;
        for (var done = false; !done; fails++)
        {
            var left = int.MaxValue;
            using var game = new Friends(Path.Combine(folder.FullName, $"{fails}"), _ =>
            {
                if (left-- == 0)
                    throw DirectServer.DiskFullError;
            });
            left = fails;
            done = game.Accept();
            left = int.MaxValue;
            // An invitation counts once, so accepting it again shows whether the first time was saved.
            Assert.Equal(!done, game.Accept());
            Assert.Equal((true, true), game.Stop());
        }
        // The statements begin the transaction, read and write two players, and commit.
        Assert.InRange(fails, 7, 20);
    }

    [Fact]
    public void After_a_crash_a_request_is_saved_completely_or_not_at_all()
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
        // The process may also end while the write-ahead log is being written.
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

    [Fact]
    public void Requests_that_only_read_work_on_a_full_disk()
    {
        var (data, full) = (folder.FullName, false);
        Action<string> watch = statement =>
        {
            if (full && statement.StartsWith("INSERT"))
                throw DirectServer.DiskFullError;
        };
        int id;
        using (var first = DirectServer.Start(data, watch))
            id = first.LogIn().prf_id;
        using (var store = new Store(new DataFolder(data)))
        {
            var player = store.FindPlayer(id)!;
            player.Energy.Spend(10, (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds() - 1000);
            player.AddExperience(Misc.expaFormulaRow(1)!.nextlev, 0);
            store.Commit();
        }

        using (var game = DirectServer.Start(data, watch))
        {
            full = true;
            var me = game.LogIn().sid;
            Assert.Equal(2, Main(game, me).levelup!.level);
            Assert.Null(Main(game, me).levelup);
            Assert.NotNull(game.Ask<CharacterData>(me, "hero/character").items);
            Assert.Equal((int)ErrorCode.DiskFull, game.Ask<ErrorData>(me, "main/change_nick", ("nick", "Nobody")).error);
            Assert.Equal("Gorvin Hero", Main(game, me).nick);
            full = false;
            Assert.Equal(0, game.Ask<ErrorData>(me, "main/change_nick", ("nick", "Somebody")).error);
        }
        using var again = DirectServer.Start(data, watch);
        var later = Main(again, again.LogIn().sid);
        Assert.Equal((null, "Somebody"), (later.levelup, later.nick));

        static ProfileData Main(GameServer game, string session) => game.Ask<MainData>(session, "main").profile;
    }

    /// <summary>Copies the files as they would be after a crash now.</summary>
    private void CopyFiles(string data)
    {
        copies.Add(Path.Combine(folder.FullName, $"copy {copies.Count} {Guid.NewGuid()}"));
        Directory.CreateDirectory(copies[^1]);
        foreach (var file in Directory.GetFiles(data, "players.db*"))
            File.Copy(file, Path.Combine(copies[^1], Path.GetFileName(file)));
    }

    /// <summary>A server with two players, one of whom has an invitation from the other.</summary>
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
            server = DirectServer.Start(data, watch);
            (one, other) = (server.LogIn("one"), server.LogIn("other"));
            invitation = server.Ask<InviteFriendData>(one.sid, "social/invite_friend").uuid;
        }

        public bool Accept() => server.Ask<DynamicLinkCheckData>(other.sid, "social/check_deeplink", ("uuid", invitation)).done;

        /// <summary>
        /// Stops the server, and returns whether the invitation was saved as accepted with each of the two players.
        /// </summary>
        public (bool Invited, bool Inviter) Stop()
        {
            server.Dispose();
            return Read(data);
        }

        public (bool Invited, bool Inviter) Read(string folder)
        {
            using var store = new Store(new DataFolder(folder));
            var (invited, inviter) = (store.FindPlayer(other.prf_id), store.FindPlayer(one.prf_id));
            return (invited?.InvitedBy == one.prf_id, inviter?.Invited.Contains(other.prf_id) ?? false);
        }

        public void Dispose() => server.Dispose();
    }
}
