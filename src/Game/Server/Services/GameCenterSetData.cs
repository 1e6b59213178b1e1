namespace Game.Server.Services;

/// <summary>Answer of "main/set_game_center_id".</summary>
public class GameCenterSetData
{
    /// <summary>The account is linked to the game now.</summary>
    public bool done;
}
