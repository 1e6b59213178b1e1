namespace Game;

/// <summary>The answers of the game modes that change more than their own screen.</summary>
internal static class ModeAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["timemachineJump"] = static answer =>
            (AppData.profileData.profile.cam_id, AppData.profileData.profile.timemachine) = (0, answer.Read<ProfileData>().timemachine),
        ["dailyBonusData"] = static _ => PopupManager.Instance.Open(PopupType.DAILY_BONYS),
        ["buyMineKey"] = static answer => answer.Send<BuyKeyData>(static data => data.key_add > 0, data =>
        {
            data.key = answer.Echo("key");
            AppData.setKeys("keys_" + data.key, AppData.getKeys("keys_" + data.key) + data.key_add, "Mine", "Buy key");
            if (data.ruby >= 0) AppData.setRuby(data.ruby, "Mine", "Buy key");
        }),
    };
}
