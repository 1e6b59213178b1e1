namespace LocalServer;

/// <summary>The groups of the tournament: made when somebody joins, and gone when the last player has taken his award.</summary>
internal static class Tours
{
    /// <summary>How strong the weakest and the strongest of a group are, beside who begins it.</summary>
    private const float Weakest = 0.75f, Strongest = 1.15f;

    /// <summary>Others may still join during this part of a tour.</summary>
    private const int Open = 8;

    public static Tour? TourOf(this Store store, Player player) => player.Tour == "" ? null : store.Find<Tour>(player.Tour);

    /// <summary>Puts a player into a group: another player's who is about as strong, or a new one.</summary>
    public static Tour JoinTour(this Request request)
    {
        var (player, store, now) = (request.Player, request.Store, request.Now);
        var length = Math.Min(Misc.getTournamentLeagueData(player.Season.League, division: false)!.exp_time, Seasons.Left(now));
        var me = new TourMember { Id = player.Id, Strength = StrengthOf(player, now) };
        var tour = store.Search<Tour>("tour", "record ->> 'Begin' BETWEEN ?1 AND ?2 AND record ->> 'End' > ?2", now - length / Open, now)
            .Find(tour => tour.Find(me.Id) == null && tour.Strength / me.Strength is > Weakest and < Strongest && GiveWay(tour, me));
        if (tour == null)
        {
            tour = new Tour { Begin = now, End = now + length, Strength = me.Strength, Members = [me, .. Invite(request, me.Strength, length)] };
            store.Add(NameOf(tour, me), tour);
        }
        player.Tour = NameOf(tour, tour.Members[0]);
        return tour;
    }

    public static void LeaveTour(this Store store, Player player)
    {
        var (name, tour) = (player.Tour, store.TourOf(player));
        player.Tour = "";
        if (tour != null && !tour.Members.Exists(member => store.FindPlayer(member.Id)?.Tour == name))
            store.Delete(name);
    }

    /// <summary>How well a hero fights.</summary>
    public static float StrengthOf(Player hero, int now) => Strength.Of(hero.Items.Where(static item => item.is_wearing), hero.Params(now).ext_vars);

    /// <summary>A player takes the place of the one of the computer who is most like him, and whom nobody has beaten yet.</summary>
    private static bool GiveWay(Tour tour, TourMember player)
    {
        var free = tour.Members.Where(member => Rivals.IsRival(member.Id) && !tour.Members.Exists(other => other.Beaten.Contains(member.Id)));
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
        var (store, now, random, level) = (request.Store, request.Now, request.Random, request.Player.Level);
        var places = AppSettings.tournament2.tour2_max_players - 1;
        var faces = store.MeetRivals();
        var like = faces.MinBy(known => Math.Abs(known.Value.Level - level));
        var wanted = like.Value.Strength * strength / StrengthOf(store.FindHero(like.Key)!, now);
        var invited = faces.OrderBy(known => Math.Abs(known.Value.Strength / wanted - 1) + random.NextSingle() / 4 + HoursAsleep(known.Key) / 2)
            .Take(places).OrderBy(static known => known.Value.Strength).Select(static known => known.Key).ToList();
        return invited.ConvertAll(id => new TourMember
        {
            Id = id,
            Strength = Train(id, strength * (Weakest + (Strongest - Weakest) * invited.IndexOf(id) / Math.Max(1, places - 1))),
        });

        float HoursAsleep(int id) => Enumerable.Range(0, 4).Count(part => !Character.IsAwake(id, now + length * part / 4)) / 4f;

        float Train(int id, float least)
        {
            var own = StrengthOf(store.FindHero(id)!, now);
            if (own >= least)
                return own;
            var face = faces[id];
            face.Level = Math.Max(face.Level, level - random.Next(4));
            store.SetFace(id, face);
            own = StrengthOf(store.FindHero(id)!, now);
            if (own >= least)
                return own;
            face.Power = (int)(face.Strength * least / own);
            store.SetFace(id, face);
            return least;
        }
    }

    /// <summary>Nobody can begin two in the same second.</summary>
    private static string NameOf(Tour tour, TourMember first) => $"tour_{first.Id}_{tour.Begin}";
}
