namespace Game;

/// <summary>A request, as it is kept until there is a connection, a session, or what it costs.</summary>
public record RequestData(string rqName, string rqUrl, Dictionary<string, string>? postData, bool solidLoader,
    Dictionary<string, string>? sendData, BuyResourcesData? spendResources)
{
    /// <summary>The game has made it by itself, and nobody waits for the answer.</summary>
    internal bool InBackground { get; init; }

    /// <summary>What it tells the state of, if it does.</summary>
    internal string? Subject { get; init; }

    /// <summary>The screen that was being loaded when the request was made, and so waits for the answer.</summary>
    internal PopupLoadData? Screen { get; init; }

    /// <summary>Of equal ones that wait for a connection one is enough: what the game asks for every few seconds would pile up.</summary>
    internal string? Key => InBackground ? Subject != null ? $"{rqUrl} {Subject}" : Content : null;

    /// <summary>What the server gets to see of it.</summary>
    internal string Content => $"{rqUrl} {string.Join(' ', postData ?? [])}";

    /// <summary>
    /// Goes with it however often it is sent, so that the server neither takes nor gives anything twice. Nobody asks again for
    /// what was done in the background.
    /// </summary>
    internal string Word { get => InBackground ? "" : field; set; } = Guid.NewGuid().ToString("N");
}
