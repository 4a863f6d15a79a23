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
    public Toggle Toggle => toggle;

    public string AnalyticsName => analyticsName;

    public bool CurrentValue => setting.Get().Get() ^ invert;

    public ISaveSettingRequest SetValue(bool value) => ((IWritableSetting<bool>)setting.Get()).Set(value ^ invert);
}
