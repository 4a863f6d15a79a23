using System.Runtime.CompilerServices;
using System.Text;
using vantrel.cards;
using vrk.core.util;

namespace vantrel.collection;

/// <summary>
/// Finds cards by the beginnings of words that stand on them, without regard to letter case, accents and marks.
/// </summary>
internal static class CardWords
{
    private const int longestOnStack = 1024;

    /// <summary>All words of a card, each behind a space: those on it, and what its looks say.</summary>
    public static string Of(PrintedCard card)
    {
        var words = new StringBuilder(card.Title, longestOnStack);
        words.Append(' ').Append(card.TypeLine).Append(' ').Append(card.Strength).Append('/').Append(card.Health).Append(card.Armor)
            .Append(' ').Append(card.Rules);
        name(words, card.Kind);
        name(words, card.Rarity);

        foreach (var color in card.Colors)
        {
            name(words, color);
        }

        return fold(words.ToString());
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

    private static void name<T>(StringBuilder words, T value)
        where T : struct, Enum
    {
        if (L.TryLocalize(EnumUtil.GetLocalizationKey(value), out var name))
        {
            words.Append(' ').Append(name);
        }
    }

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
