namespace LocalServer;

/// <summary>The groups of the tournament: made when somebody joins, and gone when the last player has taken his award.</summary>
internal static class Tours
{
    /// <summary>How strong the weakest and the strongest of a group are, beside who begins it.</summary>
    private const float Weakest = 0.7f, Strongest = 1.1f;

    /// <summary>Opponents are at most this many leagues above the player, or a beginner would meet the best of the world.</summary>
    private const int MaxLeaguesAbove = 6;

    /// <summary>Others may still join during this part of a tour.</summary>
    private const int Open = 8;

    public static Tour? TourOf(this Store store, Player player) => player.Tour == "" ? null : store.Find<Tour>(player.Tour);

    /// <summary>Puts a player into a group: another player's who is about as strong, or a new one.</summary>
    public static Tour JoinTour(this Request request)
    {
        var (player, store, now) = (request.Player, request.Store, request.Now);
        var length = Math.Min(Misc.getTournamentLeagueData(player.Season.League, division: false)!.exp_time, Seasons.Left(now));
        var me = new TourMember { Id = player.Id, Strength = Sparring.Measure(request) };
        var tour = store.Search<Tour>("tour", "record ->> 'Begin' BETWEEN ?1 AND ?2 AND record ->> 'End' > ?2", now - length / Open, now)
            .Find(tour => tour.Find(me.Id) == null && tour.Strength / me.Strength is > Weakest and < Strongest && GiveWay(tour, me));
        if (tour == null)
        {
            var name = NewName(store, me.Id, now);
            tour = store.Add(name, new Tour
            {
                Name = name,
                Begin = now,
                End = now + length,
                Strength = me.Strength,
                League = player.Season.League,
                Members = [me, .. Invite(request, me.Strength, length)],
            });
        }
        player.Tour = tour.Name;
        player.Season.HasFought = true;
        return tour;
    }

    public static void LeaveTour(this Store store, Player player)
    {
        var (name, tour) = (player.Tour, store.TourOf(player));
        player.Tour = "";
        if (tour != null && !tour.Members.Exists(member => store.FindPlayer(member.Id)?.Tour == name))
            store.Delete(name);
    }

    /// <summary>Whoever starts anew can begin two in the same second, while others are still in the first.</summary>
    private static string NewName(Store store, int player, int moment)
    {
        var name = $"tour_{player}_{moment}";
        return store.Find<Tour>(name) == null ? name : NewName(store, player, moment + 1);
    }

    /// <summary>A player takes the place of the one of the computer who is most like him, and whom nobody has beaten yet.</summary>
    private static bool GiveWay(Tour tour, TourMember player)
    {
        var free = tour.Members.Where(member => ComputerPlayers.IsComputer(member.Id) && !tour.Members.Exists(other => other.Beaten.Contains(member.Id)));
        if (free.MinBy(member => Math.Abs(member.Strength - player.Strength)) is not { } leaving)
            return false;
        tour.Members.Remove(leaving);
        tour.Members.Add(player);
        return true;
    }

    /// <summary>
    /// Players of the computer around a strength, most of them awake. Who is weaker than his place in the group asks for has
    /// trained since he was seen last.
    /// </summary>
    private static List<TourMember> Invite(Request request, float strength, int length)
    {
        var (store, random) = (request.Store, request.Random);
        var places = AppSettings.tournament2.tour2_max_players - 1;
        var invited = store.GetComputerFaces()
            .Where(known => SeasonTrack.LeagueOf(store.CupsOf(known.Key, request.Now)) <= request.Player.Season.League + MaxLeaguesAbove)
            .OrderBy(known => Math.Abs(known.Value.Strength / strength - 1) + random.NextSingle() / 4 + TimeAsleep(known.Key) / 2)
            .Take(places).OrderBy(static known => known.Value.Strength).ToList();
        return [.. invited.Select((known, place) =>
        {
            var (id, face) = known;
            var least = strength * (Weakest + (Strongest - Weakest) * place / Math.Max(1, places - 1));
            if (face.Strength < least)
            {
                face.Level = Math.Max(face.Level, request.Player.Level - random.Next(4));
                if (face.Strength < least)
                    face.Training = (int)((100 + face.Training) * least / face.Strength) - 100;
                store.SetFace(id, face);
            }
            return new TourMember { Id = id, Strength = face.Strength };
        })];

        float TimeAsleep(int id) => Enumerable.Range(0, 4).Count(part => !Character.IsAwake(id, request.Now + length * part / 4)) / 4f;
    }
}
