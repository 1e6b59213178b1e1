namespace LocalServer;

/// <summary>
/// Every path the server answers, by group. A new one is a method in the file of its group in this folder, and a line here.
///
/// The method looks at the request, changes the player and returns the record that the game reads, or null when the game
/// doesn't. Balances in it are those after paying and before what an "_add" field brings, as the game counts both; what
/// isn't named stays as it is. Refuse with <see cref="Refused"/> at any time: then nothing has happened.
/// Take prices and limits from <see cref="Game.Core.AppSettings"/>, which holds the server's own files here. Formulas of
/// the game may be used as long as they don't read <see cref="Game.Core.AppData"/>, the state of the game beside it.
/// What other players should hear of at once goes out by <see cref="Request.Pushes"/>.
/// </summary>
internal static class AllPaths
{
    public static readonly Dictionary<string, Func<Request, object?>> Handlers = new()
    {
        ["main"] = MainPaths.Load,
        ["main/get_intro"] = MainPaths.GetGuide,
        ["main/set_intro"] = MainPaths.SetGuide,
        ["main/select_skin"] = MainPaths.SelectSkin,
        ["main/reset_profile"] = MainPaths.Reset,
        ["main/top_daily_check"] = MainPaths.CheckDailyTop,
        ["main/low_resources"] = MainPaths.Nothing,
        ["main/set_apns_token"] = MainPaths.ClaimPushes,
        ["main/crash_report"] = MainPaths.Report,

        ["main/change_nick"] = SettingsPaths.ChangeNick,
        ["main/set_langauge"] = SettingsPaths.SetLanguage,
        ["main/sound_trigger"] = SettingsPaths.SwitchSound,
        ["main/set_game_center_id"] = SettingsPaths.LinkAccount,
        ["chests/free_chest"] = SettingsPaths.FreeChest,

        ["social/invite_friend"] = SocialPaths.Invite,
        ["social/check_deeplink"] = SocialPaths.AcceptInvitation,

        ["main/get_all_items"] = HeroPaths.Items,
        ["main/get_my_energy"] = EnergyPaths.Get,
        ["main/energy_refill_new"] = EnergyPaths.Refill,

        ["hero/character"] = HeroPaths.Own,
        ["hero/user_profile"] = HeroPaths.Other,
        ["hero/get_player_params"] = HeroPaths.Params,
        ["hero/wear_item"] = HeroPaths.Wear,
        ["hero/break_into_parts"] = HeroPaths.Break,
        ["hero/enlarge_inv"] = HeroPaths.BuyRoom,
        ["hero/clear_new"] = HeroPaths.SeeItem,
        ["hero/clear_skin"] = HeroPaths.SeeSkin,
        ["hero/clear_gem"] = HeroPaths.SeeGem,
        ["hero/clear_rune"] = HeroPaths.SeeRune,
        ["hero/clear_pet"] = HeroPaths.SeePet,
    };
}
