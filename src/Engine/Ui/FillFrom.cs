namespace Engine;

public enum FillFrom { Left, Right, Bottom, Top }
