namespace RandomPlay;

/// <summary>
/// Compares the news that the server has told with what the player has seen. The server tells it once, and the game has to show
/// it once.
/// </summary>
internal sealed class NewsCheck
{
    private static readonly PopupType[] Kinds =
        [PopupType.NEW_LEVEL, PopupType.RETURN_BONUS, PopupType.TOPWIN, PopupType.TOURNAMENT_NEW_LEAGUE];

    private readonly List<PopupType> told = [];
    private readonly List<(PopupType Kind, string Text)> closed = [];
    private readonly HashSet<PopupLoadData> known = [], seen = [];

    /// <summary>The player hasn't seen all that he was told.</summary>
    public bool HasUnseen => Kinds.Any(HasUnseenOf);

    /// <summary>Reads an answer of the server that reaches the game.</summary>
    public void Read(string path, string answer)
    {
        // A new hero has no news.
        if (path.EndsWith("main/reset_profile"))
        {
            told.Clear();
            closed.Clear();
        }
        if (Json.Read<MainData>(answer) is { } data)
        {
            Tell(PopupType.NEW_LEVEL, data.profile.levelup is { level: > 0 });
            Tell(PopupType.RETURN_BONUS, data.profile.return_bonus is { coins: > 0 });
            Tell(PopupType.TOPWIN, data.top_daily?.prize is { win_ids.Count: > 0 });
            Tell(PopupType.TOPWIN, data.top_daily?.evt_prize is { win_ids.Count: > 0 });
        }
        if (path.EndsWith("tournament2/take_award"))
            Tell(PopupType.TOURNAMENT_NEW_LEAGUE, Json.Read<TournamentFinishAwardData>(answer) is { new_league: > 0 });

        void Tell(PopupType kind, bool isTold)
        {
            if (isTold)
                told.Add(kind);
        }
    }

    /// <summary>Looks at the open screens. Called after each frame.</summary>
    public void Look()
    {
        foreach (var entry in Kinds.SelectMany(static kind => PopupManager.Instance?.GetDataPopups(kind) ?? []))
        {
            if (entry.popup is { Node.IsShown: true })
                seen.Add(entry);
            if (known.Add(entry) && entry.Get<OpenDataPopup>() is { } data)
                entry.OnClose += () =>
                {
                    if (seen.Contains(entry))
                        closed.Add((entry.Config.popupType, data.dataBuffer));
                };
        }
    }

    /// <summary>Finds news that the player hasn't seen when he is back on the main screen, or has closed twice.</summary>
    public IEnumerable<Finding> FindFlaws()
    {
        foreach (var kind in Kinds)
        {
            var texts = closed.FindAll(news => news.Kind == kind);
            if (PlayedGame.IsOnMainScreen && HasUnseenOf(kind))
                yield return new("news was not shown", $"{kind}");
            if (texts.Distinct().Count() < texts.Count)
                yield return new("news was shown twice", $"{kind}", texts[^1].Text);
        }
    }

    private bool HasUnseenOf(PopupType kind) => told.Count(news => news == kind) > closed.Count(news => news.Kind == kind);
}
