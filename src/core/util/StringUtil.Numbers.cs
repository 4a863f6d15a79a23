using System.Globalization;
using System.Text;

namespace vrk.core.util;

/// <remarks>Texts of whole numbers.</remarks>
public static partial class StringUtil
{
    private const int maxValue = 1024;
    private const string romanSymbols = "IVXLCDM";

    /// <summary>Counters change every frame: small numbers must not cost a new text each time.</summary>
    private static readonly string[] cachedStrings =
        [.. Enumerable.Range(0, maxValue).Select(static value => value.ToString(CultureInfo.InvariantCulture))];

    public static string IntToString(int value) => IntToString((long)value);

    public static string IntToString(long value) =>
        value is >= 0 and < maxValue ? cachedStrings[value] : value.ToString(CultureInfo.InvariantCulture);

    public static string IntToString(ulong value) =>
        value < maxValue ? cachedStrings[value] : value.ToString(CultureInfo.InvariantCulture);

    /// <summary>Writes 1 to 3998. Anything else is logged and gives an empty text.</summary>
    public static string IntToRomanNumeralString(int value)
    {
        if (value is < 1 or > 3998)
        {
            Log.Error($"Input out of range for Roman numeral conversion! Input received: {value}");
            return "";
        }

        var numeral = new StringBuilder();

        for (int place = 3, unit = 1000; place >= 0; place--, unit /= 10)
        {
            appendRomanDigit(numeral, value / unit % 10, romanSymbols.AsSpan(place * 2));
        }

        return numeral.ToString();
    }

    /// <param name="numeral">The text so far.</param>
    /// <param name="digit">The decimal digit.</param>
    /// <param name="symbols">Begins with the symbols for one, five and ten at the digit's place.</param>
    private static void appendRomanDigit(StringBuilder numeral, int digit, ReadOnlySpan<char> symbols)
    {
        switch (digit)
        {
            case 9:
                numeral.Append(symbols[0]).Append(symbols[2]);
                break;
            case 4:
                numeral.Append(symbols[0]).Append(symbols[1]);
                break;
            case >= 5:
                numeral.Append(symbols[1]).Append(symbols[0], digit - 5);
                break;
            default:
                numeral.Append(symbols[0], digit);
                break;
        }
    }
}
