namespace Game;

/// <summary>What becomes of a video, from the wish to see one to its end.</summary>
public enum AdsStates { show, fail, flood, open, start_show, finish_show, reward, close }
