using System.Globalization;
using System.Text.RegularExpressions;

namespace vantrel.decks.model;

public static partial class DeckNameUtil
{
    /// <summary>A name for the copy of a deck that no other has: "Tides (3)" after "Tides (2)", and also after "Tides (2) old".</summary>
    /// <param name="name">The deck's.</param>
    /// <param name="allDeckNames">Gets that name too, if it is missing.</param>
    public static string CloneName(string name, ISet<string> allDeckNames)
    {
        allDeckNames.Add(name);
        var (start, number) = (name, 2);

        // What is no number that a copy could have is a part of the name.
        if (numbered().Match(name) is { Success: true } match
            && int.TryParse(match.Groups[2].ValueSpan, NumberStyles.None, CultureInfo.InvariantCulture, out var last) && last < int.MaxValue)
        {
            (start, number) = (match.Groups[1].Value, last + 1);
        }

        string copy;

        do
        {
            copy = string.Create(CultureInfo.InvariantCulture, $"{start.TrimEnd()} ({number++})");
        }
        while (allDeckNames.Contains(copy));

        return copy;
    }

    [GeneratedRegex(@"^(.*)\(([0-9]+)\)", RegexOptions.Singleline)]
    private static partial Regex numbered();
}
