namespace Engine;

public enum Align { Start, Center, End, Stretch }
