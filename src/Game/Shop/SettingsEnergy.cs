namespace Game.Shop;

/// <summary>"energy.json": how energy comes back.</summary>
public class SettingsEnergy
{
    public int energy_seconds_const;
    public int ads_count;
    public int[] enlarge_prices = [];
    public int mega_count;
    public string mega_price = "";
    public float[] arena_bronze = [];
    public float[] arena_silver = [];
    public float[] arena_gold = [];
    public float[] arena_platinum = [];
    public float[] arena_diamond = [];
    public float[] arena_master = [];
    public float[] arena_grandmaster = [];
    public float[] arena_titan = [];
    public float[] refill_prices = [];
}
