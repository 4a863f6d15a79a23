/*
 * Checks how system cultures map to locales and locales back to cultures, and what a change of
 * CurrentLocale affects. It changes number formatting, but neither the sort order nor the matching
 * of keys.
 */
using System.Globalization;
using vrk.core.localization.service;
using vrk.testing;
using static vrk.core.localization.TextLocalization;

namespace vrk.core.tests.localization;

public sealed class TextLocalizationTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A language without its own locale takes a near one, so pt-PT gets pt_BR, without a
    /// complaint. Vietnamese has none and falls back with a warning; the empty name is the
    /// invariant culture and only gives an info line.
    /// </summary>
    [Theory]
    [InlineData("zh-Hant-TW", Locale.zh_CN, null)]
    [InlineData("nn-NO", Locale.no_NO, null)]
    [InlineData("pt-PT", Locale.pt_BR, null)]
    [InlineData("sv", Locale.se_SE, null)]
    [InlineData("vi-VN", Locale.en_US, "Warning: Unsupported SystemLanguage Vietnamese (Vietnam), falling back to en_US")]
    [InlineData("", Locale.en_US, "Info: SystemLanguage unknown, falling back to en_US")]
    public void SystemLanguage_GivesALocale(string culture, Locale locale, string? complaint)
    {
        Assert.Equal(locale, SystemLanguageToLocale(CultureInfo.GetCultureInfo(culture)));
        Assert.Equal(complaint is null ? [] : [complaint], game.Log);
    }

    [Fact]
    public void EveryLocale_HasACulture()
    {
        // Names such as se_SE and dk_DK don't match their cultures, so swapping the underscore for
        // a hyphen would not do.
        Assert.Equal(
            ["sv-SE", "da-DK", "nb-NO", "pt-BR"],
            new[] { Locale.se_SE, Locale.dk_DK, Locale.no_NO, Locale.pt_BR }.Select(locale => ToCultureInfo(locale).Name));
        Assert.All(Enum.GetValues<Locale>(), locale => ToCultureInfo(locale));
    }

    [Fact]
    public void Language_SetsTheRules_ButTheOrderStays()
    {
        Assert.Equal("en-US", CurrentCompareInfo.Name);
        CurrentLocale = Locale.fr_FR;
        Assert.Equal("fr-FR", CurrentCultureInfo.Name);
        // Interpolation uses the thread's current culture, so the comma shows that the locale was
        // applied there too.
        Assert.Equal("1,5", $"{1.5}");
        Assert.Equal("en-US", CurrentCompareInfo.Name);
    }

    [Fact]
    public void Keys_AreTheSameInTurkish()
    {
        CurrentLocale = Locale.tr_TR;
        // Both <br> and a written-out \n must become line breaks.
        Localization[] sent = [new() { Key = "MENU.QUIT", Value = "Çık<br>şimdi\\n!" }];
        L.Localizer.SetPairs(LocEnumerator(sent));
        Assert.Equal(["menu.quit"], LocEnumerator(["MENU.QUIT"]));
        Assert.Equal("Çık\nşimdi\n!", L.LT("Menu.Quit"));
        Assert.Equal("Çık\nşimdi\n!", L.LT("menu.quit"));
    }
}
