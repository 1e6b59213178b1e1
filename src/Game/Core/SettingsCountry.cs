namespace Game.Core;

/// <summary>"country.json": the flags a player can choose from.</summary>
public class SettingsCountry
{
    public string[] codes = ["INT"];
}
