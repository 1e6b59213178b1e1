namespace Game.Ui;

public class IndicatorsEventParam : ISimpleEventParam
{
    public IndicatorsNewData? data;
}
