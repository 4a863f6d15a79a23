using vrk.core.settings;

namespace vantrel.preferences;

/// <summary>Tells whether this build does without friends and chat.</summary>
public sealed class EventForSuppressSocialPrefCurrentValue : EventForCurrentBoolSettingsValue
{
    protected override ISetting<bool> setting => Prefs.Instance.SuppressSocialFeatures.Get();
}
