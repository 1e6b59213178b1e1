namespace Rules;

/// <summary>The offers that any answer may bring.</summary>
public class Offers2Data
{
    public List<Offer2Data> offers2 = [];
}

/// <summary>A personal offer, known by its type and id together.</summary>
public class Offer2Data
{
    public string off_type = "";
    public int off_id;

    /// <summary>-1 for an offer that is shown once and has no countdown.</summary>
    public int exp_time;

    public int renew_time;

    /// <summary>Seconds left when the answer was made, counted from <see cref="loadTime"/>.</summary>
    public int time_left;

    /// <summary>One entry a price, joined by ";"; empty or "0" while it can still be bought.</summary>
    public string buy_arr = "";

    /// <summary>JSON of an <see cref="Offer2BufferData"/>, for offers made for this player.</summary>
    public string buffer = "";

    public string new_buffer = "";
    public bool deleted;
    public int loadTime;
    public bool needDelete;

    /// <summary>What the offer was made for; an empty record for those that are the same for everybody.</summary>
    public Offer2BufferData ReadBuffer() => Json.Read<Offer2BufferData>(buffer) ?? new();
}

/// <summary>What an offer was made for: the player's items, gems and level.</summary>
public class Offer2BufferData
{
    public int level;
    public int amp_id;
    public List<CharacterItemData> items = [];
    public List<GemItemData> gems = [];
    public List<string> skills_rnd = [];
    public string rune_key = "";
    public string pet_key = "";
}

/// <summary>A bought consumable, known by its keyword and value together.</summary>
public class Store2Data
{
    public string keyword = "";
    public string value = "";

    /// <summary>"count": <see cref="var"/> uses are left; "expire": seconds were, at <see cref="loadTime"/>.</summary>
    public string type = "";

    public int var;
    public int loadTime;
}
