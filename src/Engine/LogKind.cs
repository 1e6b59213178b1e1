namespace Engine;

public enum LogKind { Log, Warning, Error, Exception }
