using System.Text;
using vantrel.cards;
using vrk.core.util;

namespace vantrel.collection;

/// <summary>
/// Finds cards by the beginnings of words that stand on them, without regard to letter case, accents and marks.
/// </summary>
internal static class CardWords
{
    /// <summary>All words of a card, each behind a space.</summary>
    public static string Of(PrintedCard card) => fold($"{card.Title} {card.TypeLine} {card.Strength}/{card.Health}{card.Armor} {card.Rules}");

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
