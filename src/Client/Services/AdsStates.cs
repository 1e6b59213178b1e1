namespace Client;

/// <summary>
/// The states of a video, from the player's tap to its end. "flood" means that the last one was only a moment ago.
/// </summary>
public enum AdsStates { show, fail, flood, open, start_show, finish_show, reward, close }
