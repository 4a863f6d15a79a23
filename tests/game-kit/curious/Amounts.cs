using System.Text.RegularExpressions;

namespace vantrel.testing.curious;

/// <summary>Finds the amounts in what players read, without the signs that group their digits.</summary>
internal static partial class Amounts
{
    public static IEnumerable<string> In(string text) =>
        amount().Matches(text).Select(static found => found.Value == "ticket" ? "1" : found.Value.Replace(",", "", default));

    /// <summary>Tickets are asked for by name.</summary>
    [GeneratedRegex(@"\d[\d,]*|\bticket\b")]
    private static partial Regex amount();
}
