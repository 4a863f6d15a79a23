using System.Globalization;
using System.Text.RegularExpressions;

namespace vantrel.server.content;

/// <summary>Reads a line word by word and says what is wrong where it does not go on as it should.</summary>
internal sealed partial class Phrase(string text)
{
    private static readonly string[] numerals = ["zero", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "ten"];

    private readonly Match[] words = [.. word().Matches(text).Cast<Match>()];
    private int at;

    public bool IsOver => at == words.Length;

    /// <summary>Where in the text the last word that was read begins and ends.</summary>
    public Range Last => words[at - 1].Index..(words[at - 1].Index + words[at - 1].Length);

    public string Next => IsOver ? "" : words[at].Value;

    /// <summary>Goes past these words if they come next. Capitals make no difference.</summary>
    public bool Accept(string expected)
    {
        var end = at;

        foreach (var part in expected.Split(' '))
        {
            if (end == words.Length || !words[end].Value.Equals(part, StringComparison.OrdinalIgnoreCase))
            {
                return false;
            }

            end++;
        }

        at = end;
        return true;
    }

    /// <summary>Which of these comes next; longer ones must precede those that they begin with.</summary>
    public string? AcceptOneOf(IEnumerable<string> expected) => expected.FirstOrDefault(Accept);

    /// <summary>Whether it goes on as <paramref name="read"/> reads it; nothing has been read afterwards.</summary>
    public bool GoesOn(Func<bool> read)
    {
        var start = at;
        var goesOn = read();
        at = start;
        return goesOn;
    }

    public void Skip() => at++;

    public void Expect(string expected)
    {
        if (!Accept(expected))
        {
            throw Wrong($"\"{expected}\"");
        }
    }

    /// <summary>All that is left, as it is written.</summary>
    /// <param name="wanted">What that should be, like "a name".</param>
    public string ExpectRest(string wanted)
    {
        if (IsOver)
        {
            throw Wrong(wanted);
        }

        var rest = text[words[at].Index..];
        at = words.Length;
        return rest;
    }

    public bool AcceptNumber(out int number)
    {
        if (int.TryParse(Next, NumberStyles.None, CultureInfo.InvariantCulture, out number))
        {
            at++;
            return true;
        }

        return false;
    }

    /// <param name="least">Smaller ones make no sense here.</param>
    public int ExpectNumber(int least = 0) => GoesOn(() => AcceptNumber(out var next) && next >= least) && AcceptNumber(out var number)
        ? number
        : throw Wrong(least == 0 ? "a number" : FormattableString.Invariant($"a number from {least}"));

    /// <summary>A small number in words; "a" and "an" are one.</summary>
    public int ExpectCount()
    {
        var count = Accept("a") || Accept("an") ? 1 : Array.FindIndex(numerals, Accept);
        return count > 0 ? count : throw Wrong("how many in words");
    }

    /// <summary>Strength and health, like "2/3", or changes of them, like "+1/-1".</summary>
    public bool AcceptPair(out int strength, out int health)
    {
        var parts = Next.Split('/');
        health = 0;

        if (!number(parts[0], out strength) || !number(parts[^1], out health) || parts.Length != 2)
        {
            return false;
        }

        at++;
        return true;

        static bool number(string text, out int value) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out value);
    }

    public WordingException Wrong(string wanted)
    {
        var found = IsOver ? "the end" : $"\"{Next}\"";
        return new WordingException(at == 0 ? $"It begins with {wanted}, not with {found}." : $"After \"{text[..Last.End]}\" comes {wanted}, not {found}.");
    }

    [GeneratedRegex(@"[+-]?\d+/[+-]?\d+|\d+|[\p{L}'-]+|\S")]
    private static partial Regex word();
}
