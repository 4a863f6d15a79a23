using vantrel.localization;
using vantrel.preferences;

namespace vantrel.start;

/// <summary>Has the game speak the player's language when it starts.</summary>
public sealed class LocalizationInit : Component
{
    /// <summary>The texts are there.</summary>
    [Authored]
    public SceneEvent OnInitialized { get; } = new();

    protected override void OnStarted()
    {
        var prefs = Prefs.Instance;

        if (!prefs.IsLocaleSupported(prefs.SavedLocale))
        {
            prefs.SavedLocale.Set(prefs.GetDefaultLocale());
        }

        CommandUtil.Execute(new InitializeLocalization(prefs.SavedLocale, prefs.LocaleTest.Get().Get()).Then(OnInitialized.Invoke));
    }
}
