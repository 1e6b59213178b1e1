namespace Game.Modes;

/// <summary>"event_fortune_wheel.json": what a spin costs.</summary>
public class SettingsEventWheel
{
    public int evt_spin_price;
    public int evt_ads_tokens;
    public SettingsEventWheelPrice evt_spin_types_price = new();
}

public class SettingsEventWheelPrice
{
    public int ruby;
    public int tokens;
}
