namespace Game.Ui;

/// <summary>A button's sound; the name is that of the sound.</summary>
public enum TypeSoundButton { None, Click_Btn, Click_Cross, Click_Item }
