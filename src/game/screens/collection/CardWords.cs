using System.Globalization;
using System.Runtime.CompilerServices;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.collection;

/// <summary>
/// Finds cards by the beginnings of words that stand on them, without regard to letter case, accents and marks.
/// </summary>
internal static class CardWords
{
    private const int longestOnStack = 1024;

    /// <summary>Outside a match no card has a status.</summary>
    private static readonly CardStatusData noStatuses = new();

    /// <summary>
    /// All words of a card, each behind a space: those on it, and what its looks say. Works on any thread, and leaves no data object behind,
    /// which thousands of cards would need a lot of memory for.
    /// </summary>
    public static string Of(ArchetypeComponent card)
    {
        ReadOnlyAttributes attributes = card;
        var type = new CardTypeData(attributes);
        var stats = new CardStatsData(attributes);
        var rules = new CardTextLookup(attributes, new NonMatchCardText(attributes), noStatuses, entity: null).DisplayText;
        var numbers = stats.HasStrengthBonus
            ? string.Create(CultureInfo.InvariantCulture, $"{stats.Strength:+0;-0;+0}/{stats.Health:+0;-0;+0}")
            : string.Create(CultureInfo.InvariantCulture, $"{stats.Strength}/{stats.Health ?? stats.Armor}");

        return fold(string.Join(
            ' ',
            [
                attributes.GetAttribute(VantrelAttributes.Name).Value?.DisplayText, type.FormattedTypeLine, numbers, rules,
                nameOf(kindOf(type)), nameOf(type.Rarity ?? Rarities.Common), .. new CardColorsData(attributes).ColorList.Select(nameOf),
            ]));
    }

    /// <summary>What has to stand among the words of a card, for each word that the player wrote.</summary>
    public static string[] Of(string query)
    {
        var words = fold(query).Split(' ', StringSplitOptions.RemoveEmptyEntries);

        // Chinese has no spaces between words.
        return Array.ConvertAll(words, static word => word[0] >= '\u2E80' ? word : " " + word);
    }

    public static bool Match(string words, string[] wanted)
    {
        foreach (var word in wanted)
        {
            if (!words.Contains(word, StringComparison.Ordinal))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Items that say no more are like those that the game knows.</summary>
    private static VisualCardTypes kindOf(CardTypeData card) => card.CardType == CardTypes.Item ? VisualCardTypes.Attachment : card.GetVisualType();

    private static string nameOf<T>(T value)
        where T : struct, Enum => L.TryLocalize(EnumUtil.GetLocalizationKey(value), out var name) ? name : "";

    /// <summary>Optimised at once: it goes over millions of letters right after the program's start.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static string fold(string text)
    {
        text = StringUtil.RemoveDiacritics(text);
        var folded = text.Length < longestOnStack ? stackalloc char[longestOnStack] : new char[text.Length + 1];
        folded[0] = ' ';
        var length = 1;
        var isInMark = false;

        foreach (var letter in text)
        {
            if (letter is '<' or '>')
            {
                isInMark = letter == '<';
            }
            else if (isInMark || letter is '\'' or '’')
            {
                continue;
            }
            else if (char.IsLetterOrDigit(letter) || letter is '+' or '/')
            {
                folded[length++] = plain(letter);
                continue;
            }

            if (folded[length - 1] != ' ')
            {
                folded[length++] = ' ';
            }
        }

        return new string(folded[..length]);
    }

    /// <summary>Letters that are one when read, but not for the computer.</summary>
    private static char plain(char letter) => char.ToLowerInvariant(letter) switch
    {
        'ı' => 'i',
        'ς' => 'σ',
        var lower => lower,
    };
}
