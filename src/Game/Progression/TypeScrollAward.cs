namespace Game.Progression;

public enum TypeScrollAward { none, common, uncommon, rare, epic, legendary }
