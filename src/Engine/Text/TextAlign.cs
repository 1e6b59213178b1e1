namespace Engine.Text;

public enum TextAlign { Left, Center, Right }
