namespace Rules;

/// <summary>A clan's icon is stored as five texts joined by commas. These are their indexes.</summary>
public static partial class Const
{
    public const int CLAN_ICON_PAD = 0;
    public const int CLAN_ICON_SIGN = 1;
    public const int CLAN_ICON_PATTERN = 2;
    public const int CLAN_ICON_COLOR = 3;
    public const int CLAN_ICON_PATTERN_COLOR = 4;

    public static readonly ClanIconColor[] CLAN_ICON_COLORS_LIST =
    [
        new("#107a95", "#ff8000"),
        new("#cd3233", "#ff980a"),
        new("#126ded", "#4600a5"),
        new("#cd327b", "#7d054f"),
        new("#42ba8b", "#95312d"),
        new("#90b146", "#9b4d1d"),
        new("#2d2d2d", "#913132"),
        new("#873633", "#5263c0"),
        new("#79305b", "#94b24e"),
        new("#4c308c", "#62b08a"),
        new("#243c0a", "#9a941d"),
        new("#282828", "#465ab1"),
        new("#2d2d2d", "#535152"),
        new("#ad5620", "#5cb3c0"),
        new("#2e4354", "#90b148"),
        new("#f2d02d", "#953030"),
        new("#334b5e", "#60b3bf"),
        new("#3d6526", "#ddbe25"),
        new("#523093", "#4965c3"),
        new("#242e73", "#495aac"),
    ];
}
