using System.Collections;
using vantrel.localization;
using vantrel.login;
using vantrel.navigation;
using vantrel.platform;
using vantrel.preferences;
using vrk.core.device;
using vrk.core.localization.service;
using vrk.engine.ui;

namespace vantrel.options;

/// <summary>
/// Lets the player choose the language. What is on the screen changes at once. A signed-in player is signed in again, because the
/// server sends the rest.
/// </summary>
public sealed class LanguageSelection : Component
{
    [Authored]
    private List<DropDown> languageDropdownsDesktop = [];

    [Authored]
    private List<DropDown> languageDropdownsTablet = [];

    [Authored]
    private List<DropDown> languageDropdownsPhone = [];

    [Authored]
    private List<DropDown> languageDropdownsTV = [];

    private LocaleProvider localeProvider = null!;

    private List<DropDown> languageDropdowns => PlatformUtil.CurrentPlatform switch
    {
        VantrelPlatformUtil.DESKTOP => languageDropdownsDesktop,
        VantrelPlatformUtil.TABLET => languageDropdownsTablet,
        VantrelPlatformUtil.PHONE => languageDropdownsPhone,
        VantrelPlatformUtil.TV => languageDropdownsTV,
        var other => throw new System.ComponentModel.InvalidEnumArgumentException($"{other}"),
    };

    /// <summary>Takes the language that the menu shows.</summary>
    public void SelectLanguage(DropDown menu) => SetLocalization(localeProvider.GetLocaleByIndex(menu.Value));

    public void SetLocalization(TextLocalization.Locale locale)
    {
        if (locale == TextLocalization.CurrentLocale)
        {
            return;
        }

        Finder.FindOrThrow<LocalizationProvider>().Clear();
        Prefs.Instance.SavedLocale.Set(locale);
        IEnumerator change = new InitializeLocalization(locale, Prefs.Instance.LocaleTest.Get().Get());
        show(locale);

        if (VtrScenesUtil.GetCurrentVtrScene() is not (VtrScenes.Login or VtrScenes.BundleLoader or VtrScenes.DynamicContentScene))
        {
            change = change.Then(new Logout(savePassword: true));
        }

        CommandUtil.Execute(change);
    }

    protected override void OnStarted()
    {
        localeProvider = Finder.FindOrThrow<LocaleProvider>();
        show(TextLocalization.CurrentLocale);
    }

    /// <summary>Quietly: a menu that told of it would start the change of language again.</summary>
    private void show(TextLocalization.Locale locale)
    {
        foreach (var menu in languageDropdowns)
        {
            menu.SetQuietly(localeProvider.GetIndexByLocale(locale));
        }
    }
}
