using System.Runtime.CompilerServices;
using System.Text;

namespace vantrel.collection;

/// <summary>A word that the player searches for, in all the forms in which it can stand among those of a card.</summary>
internal sealed class SearchWord
{
    private const int longestOnStack = 1024;

    /// <param name="word">As the player wrote it.</param>
    /// <param name="isWhole">Whether words that only begin with it are others.</param>
    public SearchWord(string word, bool isWhole)
    {
        Text = Fold(word).Trim();
        IsWhole = isWhole;

        Start = Text is [var first, ..] && isUnspaced(first) ? Text : " " + Text;
        Word = Start + " ";
        Term = $"|{Text}|";
    }

    public string Text { get; }

    public bool IsWhole { get; }

    /// <summary>At the beginning of a word.</summary>
    public string Start { get; }

    /// <summary>All of a word.</summary>
    public string Word { get; }

    /// <summary>All of a name or term.</summary>
    public string Term { get; }

    /// <summary>The words of a text, each behind a space, without regard to letter case, accents and marks.</summary>
    // Optimised at once: it goes over millions of letters right after the program's start.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static string Fold(string text)
    {
        text = StringUtil.RemoveDiacritics(text);
        var most = ((Ascii.IsValid(text) ? 1 : 2) * text.Length) + 1;
        var folded = most <= longestOnStack ? stackalloc char[longestOnStack] : new char[most];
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
                // Texts set numbers apart from Chinese words, and nobody types them so.
                if (folded[length - 1] is not ' ' and var before && isUnspaced(before) != isUnspaced(letter))
                {
                    folded[length++] = ' ';
                }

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

    /// <summary>A text in which signs count as well, without regard to letter case and accents.</summary>
    public static string FoldLetters(string text) => string.Concat(StringUtil.RemoveDiacritics(text).Select(plain));

    /// <summary>Whether it belongs to a script like Chinese, which has no spaces between words.</summary>
    private static bool isUnspaced(char letter) => letter >= '\u2E80';

    /// <summary>Letters that are one when read, but not for the computer.</summary>
    private static char plain(char letter) => char.ToLowerInvariant(letter) switch
    {
        'ı' => 'i',
        'ς' => 'σ',
        '’' => '\'',
        var lower => lower,
    };
}
