namespace Game.Ui;

/// <summary>What an event of <see cref="EventManager"/> carries. Each event name has its one record.</summary>
public interface ISimpleEventParam;
