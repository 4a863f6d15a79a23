using vrk.core.settings;
using vrk.engine.ui;

namespace vantrel.options;

/// <summary>An option that can be on or off, with the toggle that shows it.</summary>
/// <param name="setting">It must be writable.</param>
/// <param name="toggle">The toggle.</param>
/// <param name="analyticsName">What reports call the option.</param>
/// <param name="invert">Whether the toggle says the opposite of the setting.</param>
public sealed class GameplayPref(ISettingDefinition<bool> setting, Toggle toggle, string analyticsName, bool invert = false)
{
    /// <summary>What the setting was when the toggle came to show it.</summary>
    private bool shown;

    public Toggle Toggle => toggle;

    public string AnalyticsName => analyticsName;

    public bool CurrentValue => setting.Get().Get() ^ invert;

    /// <summary>Has the toggle show the setting, whatever the player has done with it.</summary>
    public void Show() => toggle.IsOn = shown = CurrentValue;

    /// <summary>Has the toggle follow a setting that changes elsewhere. Until then the player's choice stays.</summary>
    public void Follow()
    {
        if (CurrentValue != shown)
        {
            Show();
        }
    }

    public ISaveSettingRequest SetValue(bool value) => ((IWritableSetting<bool>)setting.Get()).Set(value ^ invert);
}
