namespace vrk.core.settings;

/// <summary>Asks that the account setting with the key take the value.</summary>
public class ChangeAccountSettingEvent(int key, int value) : VRKEvent
{
    public int Key => key;

    public int Value => value;
}
