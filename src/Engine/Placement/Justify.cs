namespace Engine;

public enum Justify { Start, Center, End, Between }
