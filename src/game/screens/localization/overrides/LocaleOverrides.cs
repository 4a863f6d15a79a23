using vantrel.preferences;

namespace vantrel.localization.overrides;

internal static class LocaleOverrides
{
    /// <summary>Raises the event of the first one for the player's language.</summary>
    /// <returns>False if there is none.</returns>
    public static bool Invoke(List<LocaleOverride> overrides)
    {
        TextLocalization.Locale saved = Prefs.Instance.SavedLocale;

        foreach (var known in overrides)
        {
            if (known.OverrideOption == saved)
            {
                known.OverrideEvent.Invoke();
                return true;
            }
        }

        return false;
    }
}
