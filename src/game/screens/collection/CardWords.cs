using System.Globalization;
using System.Text;
using vantrel.cards;
using vrk.core.util;

namespace vantrel.collection;

/// <summary>
/// Finds cards by the beginnings of words that stand on them, without regard to letter case, accents and marks.
/// </summary>
internal static class CardWords
{
    /// <summary>All words of a card, each behind a space: those on it, and what its looks say.</summary>
    public static string Of(PrintedCard card)
    {
        var words = new StringBuilder();
        words.Append(CultureInfo.InvariantCulture, $"{card.Title} {card.TypeLine} {card.Strength}/{card.Health}{card.Armor} {card.Rules}");
        name(words, "VisualCardTypes", card.Kind);
        name(words, "Rarities", card.Rarity);

        foreach (var color in card.Colors)
        {
            name(words, "Colors", color);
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

    private static void name<T>(StringBuilder words, string kind, T value)
        where T : struct, Enum
    {
        if (L.TryLocalize($"enum.vantrel.enums.{kind}.{value}", out var name))
        {
            words.Append(' ').Append(name);
        }
    }

    private static string fold(string text)
    {
        var folded = new StringBuilder(text.Length + 1).Append(' ');
        var isInMark = false;

        foreach (var letter in StringUtil.RemoveDiacritics(text))
        {
            if (letter is '<' or '>')
            {
                isInMark = letter == '<';
                space();
            }
            else if (isInMark || letter is '\'' or '’')
            {
                continue;
            }
            else if (char.IsLetterOrDigit(letter) || letter is '+' or '/')
            {
                folded.Append(plain(letter));
            }
            else
            {
                space();
            }
        }

        return folded.ToString();

        void space()
        {
            if (folded[^1] != ' ')
            {
                folded.Append(' ');
            }
        }
    }

    /// <summary>Letters that are one when read, but not for the computer.</summary>
    private static char plain(char letter) => char.ToLowerInvariant(letter) switch
    {
        'ı' => 'i',
        'ς' => 'σ',
        var lower => lower,
    };
}
