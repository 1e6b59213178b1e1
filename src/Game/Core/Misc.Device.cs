using System.Globalization;

namespace Game.Core;

public static partial class Misc
{
    /// <summary>The code of the device's language, as far as the game has it.</summary>
    public static string getSystemLanguage() => CultureInfo.CurrentUICulture.TwoLetterISOLanguageName switch
    {
        "fr" => "FR",
        "de" => "DE",
        "it" => "IT",
        "lv" => "LV",
        "pl" => "PL",
        "pt" => "PT",
        "ru" => "RU",
        "es" => "SP",
        _ => "EN",
    };
}
