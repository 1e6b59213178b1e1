using System.Globalization;

namespace Game;

public static class MiscDevice
{
    extension(Misc)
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

        /// <summary>Opens an address in the browser or the mail program; where there is none, the player can at least read it.</summary>
        public static bool openAddress(string address)
        {
            if (Device.OpenAddress(address)) return true;
            HintsController.Instance?.show(JsonLocalization.Localize("Err.No_browser", address));
            return false;
        }

        /// <summary>The id by which players find each other.</summary>
        public static void copyIdToClipboard(string id)
        {
            Device.Clipboard = "#" + id;
            HintsController.Instance?.show(JsonLocalization.Localize("Hint.Id_copied_clipboard"));
        }
    }
}
