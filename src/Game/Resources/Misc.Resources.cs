using System.Globalization;

namespace Game;

/// <summary>How resources and their amounts are shown.</summary>
public static class MiscResources
{
    // Groups of three with a thin gap, so that a long balance is read at a glance.
    private static readonly NumberFormatInfo amounts = new() { NumberGroupSeparator = "\u202F" };

    extension(Misc)
    {
        public static string AmountText(int amount) => amount.ToString("#,0", amounts);

        /// <summary>An amount of the configuration, which may be a text of another kind.</summary>
        public static string AmountText(string amount) => int.TryParse(amount, out var number) ? AmountText(number) : amount;

        /// <summary>A number written with a point, such as "1.5", with the decimal mark of the player's language.</summary>
        public static string NumberText(string number) => number.Replace(".", JsonLocalization.Localize("Decimal_mark"));

        /// <summary>"15%" or "+15%", as the player's language writes it.</summary>
        public static string PercentText(float value, string format = "") => PercentText(value.ToString(format, CultureInfo.InvariantCulture));

        public static string PercentText(string number)
        {
            var signs = number.StartsWith('+') || number.StartsWith('-') ? 1 : 0;
            return number[..signs] + JsonLocalization.Localize("Percent", NumberText(number[signs..]));
        }

        /// <summary>A number with the unit that a record or a layout names: a percent sign or none.</summary>
        public static string UnitText(string number, string unit) => unit == "%" ? PercentText(number) : NumberText(number) + unit;

        /// <summary>The picture of a resource, in any of the spellings of events and awards; none for other words.</summary>
        public static string? GetResourceIcon(string type)
        {
            return type switch
            {
                "Energy" => "sprites/icons/energy",
                "Dust" => "sprites/icons/dust",
                "Coins" => "sprites/icons/coin",
                "Ruby" => "sprites/icons/ico_ruby_outline",
                "Crystals" => "sprites/icons/power_crystal",
                "Tokens" or "Event_tokens" => "sprites/icons/token_l",
                "Medals" or "Tour_medals" => "sprites/icons/medal_96px",
                "Tal_pts" or "TalPts" => "sprites/icons/talent_point",
                "gorvinium" or "Gorvinium" or "parts_alien" => "sprites/icons/gorvinium",
                "Quest_scrolls" => "sprites/icons/quest_ico",
                "Tal_pcs" => "sprites/icons/Awards/tal_pcs",
                "Expa" => "sprites/icons/expa",
                "Cups" => "sprites/icons/trophy",
                "Premium" => "sprites/icons/Awards/premium",
                _ when has("scrolls_") => "sprites/icons/Scrolls/scroll",
                _ when has("keys_") => "sprites/icons/Keys/" + type,
                _ when has("gems_") => "sprites/icons/Gems/gem_default_" + type.Split('_')[^1],
                _ when has("gem") => "sprites/icons/Gems/" + type,
                _ when has("parts") => "sprites/icons/" + type,
                _ => null,
            };

            bool has(string word) => type.Contains(word, StringComparison.OrdinalIgnoreCase);
        }
    }
}
