using System.Globalization;
using vantrel.server.content;

namespace vantrel.server.cards.files;

/// <summary>A line that sets something beyond the text: "id f5bd…", "picture …", "price 100 gold".</summary>
internal readonly record struct Option(string Name, string Value)
{
    private static readonly string[] names = ["id", "picture", "price", "says"];

    public Guid AsID => Guid.TryParse(Value, out var id) ? id : throw new WordingException($"\"{Value}\" is no identifier.");

    public Price AsPrice => Value.Split(' ') is [var digits, "gold" or "gems"]
        && int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var amount)
            ? new Price(amount, Value.EndsWith("gems", StringComparison.Ordinal))
            : throw new WordingException($"\"{Value}\" is no price like \"1000 gold\" or \"100 gems\".");

    /// <summary>None if the line is something else.</summary>
    public static Option? Read(string line) =>
        line.Split(' ', 2) is [var name, var value] && names.Contains(name) ? new Option(name, value) : null;
}
