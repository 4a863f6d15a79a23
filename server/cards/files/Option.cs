/*
 * Splits a line into a known name and its value, and leaves the value unjudged until a reader asks
 * for it as an identifier, price or tier, which throws if it does not fit.
 */
using System.Globalization;
using vantrel.server.content;

namespace vantrel.server.cards.files;

/// <summary>A line that sets something beyond the text: "id f5bd…", "picture …", "price 100 gold".</summary>
internal readonly record struct Option(string Name, string Value)
{
    /// <summary>
    /// A line that starts with one of these and a space is not read as rules text on cards, so a
    /// new name here takes such lines away from the rules.
    /// </summary>
    private static readonly string[] names = ["id", "picture", "price", "says", "ticket", "tier"];

    public Guid AsID => Guid.TryParse(Value, out var id) ? id : throw new WordingException($"\"{Value}\" is no identifier.");

    public Price AsPrice => Value.Split(' ') is [var digits, var unit]
        && int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var amount)
        && Enum.TryParse(unit, ignoreCase: true, out PriceUnit known)
            ? new Price(amount, known)
            : throw new WordingException($"\"{Value}\" is no price like \"1000 gold\", \"100 gems\", \"40 points\" or \"5 money\".");

    /// <summary>
    /// "Hourglass at 10 draft wins" gives "Hourglass" and 10; the words after the number are not
    /// looked at.
    /// </summary>
    public (string Of, int Wins) AsTier => Value.Split(" at ") is [var name, var wins] && wins.Split(' ') is [var digits, ..]
        && int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? (name, number)
            : throw new WordingException($"\"{Value}\" is no tier like \"Hourglass at 10 draft wins\".");

    /// <summary>None if the line is something else.</summary>
    public static Option? Read(string line) =>
        line.Split(' ', 2) is [var name, var value] && names.Contains(name) ? new Option(name, value) : null;
}
