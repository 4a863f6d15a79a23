using System.Globalization;
using vrk.core.localization.service;

namespace vrk.core.localization;

/// <summary>The player's language with its rules for numbers, dates and order, and texts on their way into the store.</summary>
public static class TextLocalization
{
    /// <summary>For what must not depend on the player's language, such as the letter case of names.</summary>
    public static readonly CultureInfo EnglishCulture = CultureInfo.GetCultureInfo("en-US");

    private static readonly PerGame<State> state = new(static () => new State());

    /// <summary>The languages that the server may know, by the names that it knows them by.</summary>
    public enum Locale
    {
        xx_XX = -1,
        en_US = 0,
        en_PH = 1,
        en_SG = 2,
        pt_BR = 3,
        de_DE = 4,
        dk_DK = 5,
        el_GR = 6,
        es_ES = 7,
        es_MX = 8,
        fr_FR = 9,
        fi_FI = 10,
        it_IT = 11,
        ko_KR = 12,
        nl_NL = 13,
        no_NO = 14,
        pl_PL = 15,
        ro_RO = 16,
        ru_RU = 17,
        se_SE = 18,
        th_TH = 19,
        tr_TR = 20,
        vn_VN = 21,
        zh_CN = 22,
        zh_MY = 23,
        zh_TW = 24,
        ja_JP = 25,
    }

    /// <summary>
    /// The language of the texts. Numbers and dates that the program formats without a culture of their own follow it.
    /// </summary>
    public static Locale CurrentLocale
    {
        get => state.Value.Locale;
        set
        {
            state.Value.Locale = value;
            state.Value.Culture = CultureInfo.CurrentCulture = ToCultureInfo(value);
        }
    }

    /// <summary>For numbers, dates and lists that the player reads.</summary>
    public static CultureInfo CurrentCultureInfo => state.Value.Culture;

    /// <summary>For sorting and searching names. It stays as it was first asked for, so that sorted lists stay sorted.</summary>
    public static CompareInfo CurrentCompareInfo => state.Value.CompareInfo ??= CurrentCultureInfo.CompareInfo;

    /// <summary>The device's language.</summary>
    public static Locale SystemLocale => SystemLanguageToLocale(Engine.Current.Host.Machine.Facts.Culture);

    /// <summary>The name by which other systems know a language, such as "pt-BR".</summary>
    public static string ToIETF(Locale locale) => EnumUtil.GetName(locale).Replace('_', '-');

    public static string GetIetfLanguageTag(CultureInfo culture) => culture.Name switch
    {
        "zh-CHS" => "zh-Hans",
        "zh-CHT" => "zh-Hant",
        var name => name,
    };

    public static CultureInfo ToCultureInfo(Locale locale) => CultureInfo.GetCultureInfo(locale switch
    {
        // These are named after countries.
        Locale.se_SE => "sv-SE",
        Locale.dk_DK => "da-DK",
        Locale.no_NO => "nb-NO",
        _ => ToIETF(locale),
    });

    /// <summary>English where there is nothing nearer.</summary>
    public static Locale SystemLanguageToLocale(CultureInfo language)
    {
        switch (language.TwoLetterISOLanguageName)
        {
            case "zh": return Locale.zh_CN;
            case "da": return Locale.dk_DK;
            case "nl": return Locale.nl_NL;
            case "en": return Locale.en_US;
            case "fi": return Locale.fi_FI;
            case "fr": return Locale.fr_FR;
            case "de": return Locale.de_DE;
            case "el": return Locale.el_GR;
            case "it": return Locale.it_IT;
            case "ja": return Locale.ja_JP;
            case "ko": return Locale.ko_KR;
            case "no" or "nb" or "nn": return Locale.no_NO;
            case "pl": return Locale.pl_PL;
            case "pt": return Locale.pt_BR;
            case "ro": return Locale.ro_RO;
            case "ru": return Locale.ru_RU;
            case "es": return Locale.es_ES;
            case "sv": return Locale.se_SE;
            case "th": return Locale.th_TH;
            case "tr": return Locale.tr_TR;
            case "iv":
                // Many machines have no language set. That is no fault.
                Log.Info($"SystemLanguage unknown, falling back to {Locale.en_US}");
                return Locale.en_US;
            default:
                Log.Warning($"Unsupported SystemLanguage {language.EnglishName}, falling back to {Locale.en_US}");
                return Locale.en_US;
        }
    }

    /// <summary>Gives the server's entries the form in which they are stored.</summary>
    public static IEnumerable<KeyValuePair<string, string>> LocEnumerator(IEnumerable<Localization> entries) =>
        entries.Select(static entry => stored(entry.Key, entry.Value));

    /// <inheritdoc cref="LocEnumerator(IEnumerable{Localization})"/>
    public static IEnumerable<KeyValuePair<string, string>> LocEnumerator(IReadOnlyDictionary<string, string> texts) =>
        texts.Select(static text => stored(text.Key, text.Value));

    /// <summary>Gives keys the form in which they are stored.</summary>
    public static IEnumerable<string> LocEnumerator(IEnumerable<string> keys) => keys.Select(static key => key.ToLowerInvariant());

    private static KeyValuePair<string, string> stored(string key, string text) =>
        KeyValuePair.Create(key.ToLowerInvariant(), StringUtil.ParseNewLines(text));

    private sealed class State
    {
        public Locale Locale { get; set; }

        public CultureInfo Culture { get; set; } = EnglishCulture;

        public CompareInfo? CompareInfo { get; set; }
    }
}
