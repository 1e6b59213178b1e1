using System.Globalization;

namespace Game;

/// <summary>Spans of time in words, built from whole seconds.</summary>
public static class MiscTime
{
    private const int Minute = 60;
    private const int Hour = 60 * Minute;
    private const int Day = 24 * Hour;
    private const int Month = 30 * Day;
    private const int Year = 365 * Day;

    extension(Misc)
    {
        /// <summary>The text of a countdown: its two largest units, each followed by a blank.</summary>
        public static string timeToString2(int seconds)
        {
            if (seconds == Minute)
                return $"60{Config.getTimeEl("s")}";
            var (days, rest) = Math.DivRem(seconds, Day);
            var (hours, minutes, secs) = (rest / Hour, rest / Minute % 60, rest % Minute);
            var first = days > 0 ? part(days, "d") : "";
            if (hours >= 1)
                return first + part(hours, "h") + (first == "" ? part(minutes, "m") : "");
            if (minutes >= 1)
                return first + part(minutes, "m") + (first == "" ? part(secs, "s") : "");
            return first + part(secs, "s");
        }

        /// <summary>The same in two digits a unit, without days; units that are 0 are left out.</summary>
        public static string timeToString(int seconds, bool showSeconds)
        {
            return digits(seconds / Hour, "h") + digits(seconds / Minute % 60, "m") + (showSeconds ? digits(seconds % Minute, "s") : "");

            static string digits(int count, string unit) => count > 0 ? (count < 10 ? "0" : "") + part(count, unit) : "";
        }

        /// <summary>How long ago something was, in its largest unit.</summary>
        public static string timeToInterval(int seconds) => seconds switch
        {
            < Minute => Config.getTimeEl("now"),
            < Hour => whole(seconds / Minute, "min"),
            < Day => whole(seconds / Hour, "hour"),
            < Month => whole(seconds / Day, "day"),
            < Year => whole(seconds / Month, "month"),
            _ => whole(seconds / Year, "year"),
        };

        /// <summary>Seconds until the server's next day, as the profile told it.</summary>
        public static int SecondsUntilMidnight
        {
            get
            {
                var left = new Countdown(AppData.profileData.daily_bonus.exp_time, AppData.profileData.profile.exp_start).Left % Day;
                return left < 0 ? left + Day : left;
            }
        }

        public static bool isPremiumActive() =>
            !new Countdown(AppData.profileData.premium, AppData.profileData.premium_exp_start).IsOver;
    }

    private static string part(int count, string unit) => whole(count, unit) + " ";

    private static string whole(int count, string unit) =>
        count.ToString(CultureInfo.InvariantCulture) + Config.getTimeEl(unit);
}
