namespace Game.Ui;

/// <summary>The awards that a tooltip explains. The names are part of the keys of its texts.</summary>
public enum TypeHintAward { none, coins, ruby, gorvinium, talPts, dust, gems, tal_pcs, tokens, crystals }
