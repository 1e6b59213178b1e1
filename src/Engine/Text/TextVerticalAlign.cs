namespace Engine.Text;

public enum TextVerticalAlign { Top, Middle, Bottom }
