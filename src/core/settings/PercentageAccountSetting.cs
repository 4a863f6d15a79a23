namespace vrk.core.settings;

/// <summary>An account setting from 0 to 100.</summary>
public class PercentageAccountSetting : AccountSetting
{
    public PercentageAccountSetting(int key, string name, int defaultValue)
        : base(key, name)
    {
        _max = 100;
        _defaultValue = defaultValue;
    }
}
