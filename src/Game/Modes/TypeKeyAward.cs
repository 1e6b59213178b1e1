namespace Game.Modes;

public enum TypeKeyAward { none, silver, gold, diamond, onix, fire }
