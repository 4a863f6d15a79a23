/*
 * Checks the text helpers: colours in hex, splitting and joining, Roman numerals, capitals by
 * language, cleaning and shortening, and conversion to and from bytes. Nearly all of it is plain
 * input and output; only the numerals out of range need a game, since their errors are read from
 * its log. Two colour notations occur here, one with alpha first and one with alpha last, and they
 * must not be mixed up.
 */
using System.Globalization;
using System.Text;
using vrk.testing;

namespace vrk.core.tests.util;

public sealed class StringUtilTests
{
    /// <summary>
    /// Six digits get the alpha FF, and eight bring their own in front. The blank and the missing
    /// digits in " 0102" are tolerated: it reads as 000102.
    /// </summary>
    [Theory]
    [InlineData("FF0000", "FFFF0000")]
    [InlineData("80FF0000", "80FF0000")]
    [InlineData(" 0102", "FF000102")]
    public void Colors_AreWrittenAlphaFirst(string read, string written) =>
        Assert.Equal(written, StringUtil.ToHex32(StringUtil.ColorFromHex(read)));

    [Fact]
    public void Color_ReadsTheAlphaLast()
    {
        // Here the last pair is alpha: 80 is 128, which gives 128 / 255.
        Assert.Equal(new Color(1, 0, 0, 128 / 255f), StringUtil.color("FF000080"));
        // The adjustment halves the channel, from 1 to 0.5.
        Assert.Equal(new Color(0.5f, 0, 0), StringUtil.color("FF0000", adjustFromPhotoshop: true));
        Assert.Equal("invalid hex string length supplied: F00", Assert.Throws<ArgumentException>(() => StringUtil.color("F00")).Message);
    }

    /// <summary>
    /// Empty tokens at the start and in the middle are kept, and only the one after a last
    /// separator is left out.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("a,,b", "a||b")]
    [InlineData("a,b,", "a|b")]
    [InlineData(",a", "|a")]
    public void TokenizeString_DropsOnlyAnEmptyEnd(string text, string tokens) =>
        Assert.Equal(tokens, string.Join('|', StringUtil.TokenizeString(text, ',')));

    [Theory]
    [InlineData(1, "I")]
    [InlineData(14, "XIV")]
    [InlineData(90, "XC")]
    [InlineData(2444, "MMCDXLIV")]
    [InlineData(3998, "MMMCMXCVIII")]
    public void RomanNumerals(int value, string numeral) => Assert.Equal(numeral, StringUtil.IntToRomanNumeralString(value));

    [Fact]
    public void RomanNumerals_OutOfRangeAreLogged()
    {
        using var game = new HeadlessGame();

        Assert.Equal("", StringUtil.IntToRomanNumeralString(0));
        Assert.Equal("", StringUtil.IntToRomanNumeralString(3999));

        // Entry 0 belongs to the call with 0, so the one for 3999 is at index 1. Accepted values
        // run from 1 to 3998.
        Assert.Equal("Error: Input out of range for Roman numeral conversion! Input received: 3999", game.Log[1]);
    }

    /// <summary>
    /// Greek capitals lose the accent but keep the diaeresis, Turkish i keeps its dot, and French
    /// keeps its accents.
    /// </summary>
    [Theory]
    [InlineData("el-GR", "Γρήγορο Ξόρκι, ΐ", "ΓΡΗΓΟΡΟ ΞΟΡΚΙ, Ϊ")]
    [InlineData("tr-TR", "birim", "BİRİM")]
    [InlineData("fr-FR", "bête", "BÊTE")]
    public void Capitals_FollowTheLanguage(string language, string text, string capitals) =>
        Assert.Equal(capitals, StringUtil.ToCapitals(text, new CultureInfo(language)));

    [Fact]
    public void Texts_AreCleaned()
    {
        // The full-width digit becomes a plain 2, so more than accents is normalized.
        Assert.Equal("Elan, nino 2", StringUtil.RemoveDiacritics("Élan, niño ２"));
        // The marks in front of the text go, but the one between a and b stays.
        Assert.Equal("a\u200Eb", StringUtil.RemoveUnicodeFormatting("\uFEFF\u200Ea\u200Eb"));
        Assert.Equal("a\nb\nc", StringUtil.ParseNewLines(@"a\nb<br>c"));
        Assert.Equal(["abc…", "abc"], [StringUtil.Ellipsify("abcdef", 3, "…"), StringUtil.Ellipsify("abc", 3, "…")]);
        // Three chars would cut the emoji between its two surrogates, so it is dropped whole and
        // only "ab" remains.
        Assert.Equal("ab…", StringUtil.Ellipsify("ab😀c", 3, "…"));
    }

    [Fact]
    public void Bytes_RoundTripBrokenTextToo()
    {
        // Half a surrogate pair survives because the chars are copied as they are; an encoder
        // would normally replace it.
        Assert.Equal("a\uD83D", StringUtil.GetString(StringUtil.GetBytes("a\uD83D")));
        // Each char takes two bytes with the low one first, so three bytes cannot be turned back
        // into text.
        Assert.Equal([0x61, 0, 0x20, 0x20], StringUtil.GetBytes("a\u2020"));
        Assert.Throws<ArgumentException>(() => StringUtil.GetString([1, 2, 3]));
        Assert.Equal([0xAB, 0x01], StringUtil.HexStringToBytes("aB01"));
        // A character that is no hex digit and an odd number of digits raise different exceptions.
        Assert.Throws<FormatException>(() => StringUtil.HexStringToBytes("0x"));
        Assert.Throws<InvalidOperationException>(() => StringUtil.HexStringToBytes("abc"));
    }

    [Fact]
    public void Numbers_UpTo1023CostNothing()
    {
        // Same, not Equal: the int and the long overload must hand out one shared string for small
        // numbers.
        Assert.Same(StringUtil.IntToString(1023), StringUtil.IntToString(1023L));
        Assert.Equal(["-1", "1024", "18446744073709551615"],
            [StringUtil.IntToString(-1), StringUtil.IntToString(1024), StringUtil.IntToString(ulong.MaxValue)]);
    }

    [Fact]
    public void JoinString_GoesOnWithTheBuildersText()
    {
        Assert.Equal("a, b", StringUtil.JoinString(["a", "b"], ", "));
        // The text already in the builder counts as a beginning, not as an item, so no separator
        // follows x.
        Assert.Equal("x1;2", StringUtil.JoinString([1, 2], ";", new StringBuilder("x")));
        Assert.Equal("", StringUtil.JoinString<int>(null, ";"));
    }

    /// <summary>
    /// A part that would run past the end and an index beyond the text both give false instead of
    /// throwing.
    /// </summary>
    [Theory]
    [InlineData("menu.quit", "quit", 5, true)]
    [InlineData("menu.quit", "quits", 5, false)]
    [InlineData("menu", "m", 9, false)]
    public void FastStartsWithAtIndex(string text, string part, int index, bool found) =>
        Assert.Equal(found, StringUtil.FastStartsWithAtIndex(text, part, index));
}
