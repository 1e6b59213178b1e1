namespace LocalServer;

/// <summary>What they say, and who says it.</summary>
internal sealed partial class Company
{
    /// <summary>For so long nobody in the clan says the same again.</summary>
    private const int Memory = 31 * Days.Seconds;

    /// <summary>Says a line of the kind that nobody has heard lately. If he knows no more, another member says one, or nobody.</summary>
    private void Say(Deed deed, int at)
    {
        if (deed.Who != 0 && clan.Find(deed.Who) == null)
            return;
        var others = Members.Where(member => member != deed.Who).OrderByDescending(member => Character.IsAwake(member, at)).ThenBy(_ => random.Next());
        foreach (var speaker in others.Prepend(deed.Who).Where(static speaker => speaker != 0))
        {
            // Only he himself can tell of himself, or answer to his name.
            if (speaker != deed.Who && deed.Line is ("Rise" or "Stuck" or "Moved" or "Gift" or "Named"))
                return;
            if (Fresh(KindOf(deed.Line, speaker), at) is not { } line)
                continue;
            life.Said[line] = at;
            Room(at).Say(clan, speaker, [line, .. deed.With]);
            return;
        }
        // Who asks for help too often gets at least an answer.
        if (deed.Line.StartsWith("Help."))
            Say(new() { Who = deed.Who, Line = "Question", With = deed.With }, at);
    }

    /// <summary>Each has his own way of saying most things. What has a dot is said alike by everybody.</summary>
    private string KindOf(string line, int speaker) => line.Contains('.') ? line : $"{new Character(speaker, Nick(speaker)).Temper}.{line}";

    private string? Fresh(string kind, int at)
    {
        foreach (var (line, said) in life.Said.ToList())
            if (at - said > Memory)
                life.Said.Remove(line);
        // Who wants to know what they are gets an honest answer, however often he asks.
        return OneOf(Chatter.Lines(kind).Where(line => !life.Said.ContainsKey(line))) ?? (kind == "Help.Truth" ? OneOf(Chatter.Lines(kind)) : null);
    }

    /// <summary>A word about nothing, or about the time of the day.</summary>
    private void Chat(int who, int at)
    {
        var hour = Character.HourOf(at);
        var time = hour is >= 6 and < 10 ? "Any.Morning" : hour is >= 18 and < 23 ? "Any.Evening" : hour is >= 23 or < 5 ? "Any.Midnight" : "";
        Say(new() { Who = who, Line = time != "" && random.Next(4) == 0 ? time : "Talk" }, at);
    }

    private void Boast(int who, int at)
    {
        string[] news = [Nick(who), $"{store.FaceOf(who).Level}"];
        Say(new() { Who = who, Line = "Rise", With = news }, at);
        if (Somebody(at, but: who) is > 0 and var other && random.Next(4) == 0)
            Plan(at + random.Next(20, 200), new() { Who = other, Line = "Level", With = news });
    }

    /// <summary>Two members who are there talk to each other.</summary>
    private void Play(List<int> there, int at)
    {
        var actors = there.ToLookup(member => new Character(member, Nick(member)).Temper);
        var scene = OneOf(Chatter.All.Keys.Where(kind => kind.StartsWith("Scene.") && !life.Said.ContainsKey(kind)
            && kind.Split('.') is [_, var first, var second, _] && actors.Contains(first) && actors.Contains(second)));
        if (scene == null)
        {
            Chat(OneOf(there), at);
            return;
        }
        life.Said[scene] = at;
        var (one, other) = (OneOf(actors[scene.Split('.')[1]]), OneOf(actors[scene.Split('.')[2]]));
        foreach (var line in Chatter.Lines(scene))
        {
            Plan(at, new() { What = "line", Who = one, Line = line, With = [Nick(other)] });
            at += random.Next(8, 50);
            (one, other) = (other, one);
        }
    }
}
