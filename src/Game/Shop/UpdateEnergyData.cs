namespace Game.Shop;

public class UpdateEnergyData
{
    public EnergyData? energy;
}
