/*
 * Translates between a locale and its position in one fixed list. Both directions fall back to
 * English: an unlisted locale gives index 0, and an index outside the list gives DEFAULT_LOCALE.
 */
using System.Collections.Immutable;

namespace vantrel.localization;

/// <summary>The languages that players can choose, in the order in which menus show them.</summary>
public sealed class LocaleProvider : Component
{
    public const TextLocalization.Locale DEFAULT_LOCALE = TextLocalization.Locale.en_US;

    /// <summary>
    /// DEFAULT_LOCALE has to stay first, or the two fallbacks would disagree. Moving an entry
    /// changes what an index means.
    /// </summary>
    public static readonly ImmutableArray<TextLocalization.Locale> SupportedLocalesOrderedByPriority =
    [
        TextLocalization.Locale.en_US,
        TextLocalization.Locale.fr_FR,
        TextLocalization.Locale.it_IT,
        TextLocalization.Locale.de_DE,
        TextLocalization.Locale.es_ES,
        TextLocalization.Locale.pt_BR,
        TextLocalization.Locale.zh_CN,
        TextLocalization.Locale.el_GR,
        TextLocalization.Locale.tr_TR,
        TextLocalization.Locale.ru_RU,
    ];

    /// <summary>
    /// Tells an unlisted locale from en_US, which GetIndexByLocale cannot, as both give 0 there.
    /// </summary>
    public static bool IsSupported(TextLocalization.Locale locale) => SupportedLocalesOrderedByPriority.Contains(locale);

    /// <summary>0 for a language that cannot be chosen.</summary>
    public int GetIndexByLocale(TextLocalization.Locale locale) => Math.Max(0, SupportedLocalesOrderedByPriority.IndexOf(locale));

    public TextLocalization.Locale GetLocaleByIndex(int index) =>
        index >= 0 && index < SupportedLocalesOrderedByPriority.Length ? SupportedLocalesOrderedByPriority[index] : DEFAULT_LOCALE;
}
