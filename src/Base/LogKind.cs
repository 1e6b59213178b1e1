namespace Base;

public enum LogKind { Log, Warning, Error, Exception }
