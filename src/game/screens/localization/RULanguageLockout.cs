using vantrel.preferences;
using vrk.engine.ui;

namespace vantrel.localization;

/// <summary>Takes the choice of the language away in the edition that has only one, and that one out of the choice of all others.</summary>
public sealed class RULanguageLockout : Component
{
    /// <summary>What the menu calls the language of that edition; empty to leave it there.</summary>
    [Authored]
    private string RUFlag = "";

    [Authored]
    private DropDown? langDropdown;

    protected override void OnStarted()
    {
        if (Prefs.Instance.IsOSLBuild)
        {
            Object.SetActive(false);
        }
        else if (RUFlag.Length > 0 && langDropdown.Exists())
        {
            langDropdown.Options.Remove(RUFlag);
        }
    }
}
