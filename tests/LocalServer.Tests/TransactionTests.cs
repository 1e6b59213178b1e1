namespace LocalServer.Tests;

/// <summary>
/// What a request has changed is kept whole or not at all. An accepted invitation changes two players.
/// </summary>
public sealed class TransactionTests : IDisposable
{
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
                    throw Direct.NoRoom;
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

    [Fact]
    public void Reading_keeps_nothing_so_a_full_disk_stops_nobody()
    {
        var (data, full) = (folder.FullName, false);
        Action<string> watch = statement =>
        {
            if (full && statement.StartsWith("INSERT"))
                throw Direct.NoRoom;
        };
        int id;
        using (var first = Direct.Start(data, watch))
            id = first.LogIn().prf_id;
        using (var store = new Store(new DataFolder(data)))
        {
            var player = store.FindPlayer(id)!;
            player.Energy.Spend(10, (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds() - 1000);
            player.AddExperience(Misc.expaFormulaRow(1)!.nextlev, 0);
            store.Keep();
        }

        using (var game = Direct.Start(data, watch))
        {
            full = true;
            var me = game.LogIn().sid;
            Assert.Equal(2, Main(game, me).levelup!.level);
            Assert.Null(Main(game, me).levelup);
            Assert.NotNull(game.Ask<CharacterData>(me, "hero/character").items);
            Assert.Equal((int)Code.DiskFull, game.Ask<ErrorData>(me, "main/change_nick", ("nick", "Nobody")).error);
            Assert.Equal("Gorvin Hero", Main(game, me).nick);
            full = false;
            Assert.Equal(0, game.Ask<ErrorData>(me, "main/change_nick", ("nick", "Somebody")).error);
        }
        using var again = Direct.Start(data, watch);
        var later = Main(again, again.LogIn().sid);
        Assert.Equal((null, "Somebody"), (later.levelup, later.nick));

        static ProfileData Main(GameServer game, string session) => game.Ask<MainData>(session, "main").profile;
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
            server = Direct.Start(data, watch);
            (one, other) = (server.LogIn("one"), server.LogIn("other"));
            invitation = server.Ask<InviteFriendData>(one.sid, "social/invite_friend").uuid;
        }

        public bool Accept() => server.Ask<DynamicLinkCheckData>(other.sid, "social/check_deeplink", ("uuid", invitation)).done;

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
    }
}
