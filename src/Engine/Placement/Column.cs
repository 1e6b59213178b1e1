namespace Engine;

public sealed class Column() : Stack(across: false);
