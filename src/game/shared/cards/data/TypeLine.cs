using System.Globalization;
using System.Text;
using vantrel.localization;
using vrk.core.ui.text;

namespace vantrel.cards.data;

/// <summary>Writes what a card is, such as "Fast Spell", in the player's language.</summary>
internal static class TypeLine
{
    /// <param name="cardType">Says what the card is if it has no subtypes.</param>
    /// <param name="subtypes">The card's own.</param>
    /// <param name="isFast">Whether the card has become fast, if that isn't among its subtypes. It is shown as an improvement.</param>
    public static string Format(CardTypes? cardType, IReadOnlyList<string> subtypes, bool isFast)
    {
        var names = new List<string>(subtypes);
        var becameFast = isFast && !names.Contains(SubtypesUtil.FastSubtype);

        if (becameFast)
        {
            names.Insert(0, SubtypesUtil.FastSubtype);
        }

        if (names.Count == 0 && cardType is CardTypes.Upgrade or CardTypes.AvatarAbility)
        {
            names.Add(cardType == CardTypes.Upgrade ? SubtypesUtil.UpgradeSubtype : SubtypesUtil.UltimateSubtype);
        }

        var line = CompoundSubtypes.SpecialLocalizedTypes.Contains(names)
            ? SceneLocalizationCache.GetValue("enum.vantrel.enums.specialtypes." + string.Concat(names))
            : join(names);

        return becameFast ? string.Format(CultureInfo.InvariantCulture, DynamicTextParser.UpModFormat, line) : line;
    }

    private static string join(List<string> names)
    {
        var isRussian = TextLocalization.CurrentLocale == TextLocalization.Locale.ru_RU;
        var terms = Finder.TryFind<VantrelGameTermsProvider>();
        var line = new StringBuilder();

        foreach (var name in names)
        {
            var text = SceneLocalizationCache.GetValue(terms.Exists() ? terms.SubtypeLocKeys.GetValueOrDefault(name, name) : name);

            if (line.Length > 0)
            {
                line.Append(isRussian ? ", " : " ");
                text = isRussian ? text.ToLower(TextLocalization.CurrentCultureInfo) : text;
            }

            line.Append(text);
        }

        return line.ToString();
    }
}
