namespace Engine;

public sealed class Row() : Stack(across: true);
