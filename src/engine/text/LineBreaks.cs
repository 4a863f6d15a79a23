using System.Buffers;
using System.Text;

namespace vrk.engine.text;

/// <summary>Where a line may end: at spaces and hyphens, and between most characters of Chinese and Japanese.</summary>
internal static class LineBreaks
{
    private static readonly SearchValues<char> neverFirst = SearchValues.Create(
        ",.!?:;%)]}°·…‥—～”’›、。，．：；！？％）」』】》〉〕］｝〗〙〛・ー々ゝゞぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ");

    private static readonly SearchValues<char> neverLast = SearchValues.Create("([{“‘‹#$£€¥+-−（「『【《〈〔［｛〖〘〚￥＄＋");

    /// <summary>Whether the character at the index may begin a new line.</summary>
    public static bool Allowed(ReadOnlySpan<char> text, int index)
    {
        var before = text[index - 1];
        var after = text[index];

        if (Characters.IsSpace(after) || char.IsLowSurrogate(after) || extends(text, index) || before == '\u200D')
        {
            return false;
        }

        if (Characters.IsSpace(before))
        {
            return before == '\u200B' || !(isFrenchSpace(text, index) || isDash(text, index));
        }

        if (isIdeograph(before) || isIdeograph(after))
        {
            return !neverFirst.Contains(after) && !neverLast.Contains(before);
        }

        return before switch
        {
            // Not at the sign of a number, as in "-1/-1", nor in front of a closing mark, nor behind a single letter, as in "E-Mail".
            '-' or '\u2010' or '–' => index >= 3 && char.IsLetter(text[index - 2]) && char.IsLetter(text[index - 3]) && char.IsLetter(after),
            '—' => char.IsLetterOrDigit(after),
            _ => false,
        };
    }

    // French sets a space before some marks and inside «quotes», often typed as an ordinary one.
    private static bool isFrenchSpace(ReadOnlySpan<char> text, int index)
    {
        var after = text[index];

        if (after is '!' or '?' or ':' or ';' or '»' && (index + 1 == text.Length || !char.IsLetterOrDigit(text[index + 1])))
        {
            return true;
        }

        return index >= 2 && text[index - 2] == '«' && (index == 2 || !char.IsLetterOrDigit(text[index - 3]));
    }

    // One between words stays at the end of its line.
    private static bool isDash(ReadOnlySpan<char> text, int index) => text[index] == '—' && index + 1 < text.Length && Characters.IsSpace(text[index + 1]);

    private static bool extends(ReadOnlySpan<char> text, int index) =>
        text[index] >= 0x300
        && Rune.DecodeFromUtf16(text[index..], out var rune, out _) == OperationStatus.Done
        && Characters.Extends(rune);

    private static bool isIdeograph(char c) => c is (>= '\u2E80' and <= '\u31FF') or (>= '\u3400' and <= '\u4DBF')
        or (>= '\u4E00' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFFEF')
        or (>= '\uD840' and <= '\uD888') or (>= '\uDC00' and <= '\uDFFF');
}
