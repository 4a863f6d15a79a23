using vantrel.preferences;

namespace vantrel.localization;

/// <summary>Takes the choice of the language away in the edition that has only one.</summary>
public sealed class RULanguageLockout : Component
{
    protected override void OnStarted()
    {
        if (Prefs.Instance.IsOSLBuild)
        {
            Object.SetActive(false);
        }
    }
}
