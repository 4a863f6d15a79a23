using System.Collections.Immutable;
using vantrel.localization;
using vantrel.preferences;
using vrk.core.video;
using vrk.engine.host;
using vrk.engine.ui;

namespace vantrel.options;

/// <summary>
/// Lets the player choose graphics quality, screen size and language. It shows what is in force whenever it appears and
/// changes nothing itself: the screen around it asks for the choices when the player confirms them.
/// </summary>
public sealed class VideoPreferencesSkin : Component
{
    private const string SCREEN_RES_LOC_FORMAT = "video.preferences.resolution.dropDownItem";
    private const string QUALITY_LEVEL_LOC_PREFIX = "preferences.video.quality.";
    private const string LANGUAGE_LOC_PREFIX = "settings.video.languages.";

    [Authored]
    private DropDown? resolutionDropdown;

    [Authored]
    private Toggle? windowedToggle;

    [Authored]
    private DropDown? graphicsQualityDropdown;

    [Authored]
    private List<DropDown> languageDropdowns = [];

    private LocaleProvider localeProvider = null!;
    private TextLocalization.Locale selectedLocale;

    /// <summary>The sizes that can be chosen.</summary>
    public ImmutableArray<ScreenResolution> ValidResolutions { get; private set; } = [];

    /// <summary>The chosen size, in a window or on the whole screen.</summary>
    public ScreenSettings Model { get; private set; }

    /// <summary>Whether the player has chosen another size or mode since this appeared.</summary>
    public bool ResolutionChanged { get; set; }

    /// <summary>What was chosen before stays as it is, "Auto" too, until the player chooses another level.</summary>
    public string GetSelectedGraphicsQualityAsString()
    {
        string stored = Prefs.Instance.QualityLevel;
        return graphicsQualityDropdown.Exists() && VantrelQualityUtil.Choices.ElementAtOrDefault(graphicsQualityDropdown.Value) is { } chosen
            && chosen != VantrelQualityUtil.ChoiceFor(stored)
                ? chosen
                : stored;
    }

    public TextLocalization.Locale GetSelectedLanguage() => selectedLocale;

    /// <summary>How a language is called in the list.</summary>
    public static LocalizedString GetName(TextLocalization.Locale locale) => LANGUAGE_LOC_PREFIX + EnumUtil.GetName(locale);

    public void ResetSelectedLanguage() => showLanguage(TextLocalization.CurrentLocale);

    protected override void OnCreated()
    {
        localeProvider = Finder.FindOrThrow<LocaleProvider>();
        ValidResolutions = [.. ScreenResolution.FullScreens.Where(ScreenResolutionUtil.DefaultFilterWithNative)];

        if (resolutionDropdown.Exists())
        {
            resolutionDropdown.OnChanged.AddListener(chooseResolution);
        }

        if (windowedToggle.Exists())
        {
            windowedToggle.OnChanged.AddListener(chooseMode);
        }

        foreach (var dropdown in languageDropdowns)
        {
            dropdown.OnChanged.AddListener(chooseLanguage);
        }
    }

    protected override void OnEnabled()
    {
        Model = new ScreenSettings(ScreenResolution.Current, Engine.Current.Host.Window.Mode == WindowMode.Windowed);

        if (resolutionDropdown.Exists())
        {
            // Windows can have sizes that are none of the choices.
            resolutionDropdown.Hint = nameOf(Model.Resolution);
        }

        show(resolutionDropdown, ValidResolutions.Select(nameOf), ValidResolutions.IndexOf(Model.Resolution));
        show(
            graphicsQualityDropdown,
            VantrelQualityUtil.Choices.Select(static name => L.LT(QUALITY_LEVEL_LOC_PREFIX + name)),
            VantrelQualityUtil.Choices.IndexOf(VantrelQualityUtil.ChoiceFor(Prefs.Instance.QualityLevel)));

        if (windowedToggle.Exists())
        {
            windowedToggle.SetQuietly(Model.IsWindowed);
        }

        ResetSelectedLanguage();
        ResolutionChanged = false;
    }

    private static string nameOf(ScreenResolution resolution) => L.LT(SCREEN_RES_LOC_FORMAT, resolution.Width, resolution.Height);

    private static void show(DropDown? dropdown, IEnumerable<string> options, int chosen)
    {
        if (dropdown.Exists())
        {
            dropdown.Options.Clear();
            dropdown.Options.AddRange(options);
            dropdown.SetQuietly(chosen);
            dropdown.ShowOption();
        }
    }

    private void showLanguage(TextLocalization.Locale locale)
    {
        selectedLocale = locale;

        foreach (var dropdown in languageDropdowns)
        {
            show(
                dropdown,
                LocaleProvider.SupportedLocalesOrderedByPriority.Select(static locale => L.LT(GetName(locale))),
                localeProvider.GetIndexByLocale(locale));
        }
    }

    private void chooseResolution(int position)
    {
        if (position >= 0)
        {
            Model = Model with { Resolution = ValidResolutions[position] };
            ResolutionChanged = true;
        }
    }

    private void chooseMode(bool isWindowed)
    {
        Model = Model with { IsWindowed = isWindowed };
        ResolutionChanged = true;
    }

    private void chooseLanguage(int position) => showLanguage(localeProvider.GetLocaleByIndex(position));
}
