using System.Collections.Concurrent;
using vantrel.server.content;

namespace vantrel.server.cards.rules;

/// <summary>What units can do, by the names on the cards. What it is worth to the computer stands in matches/computer/Worth.cs.</summary>
[Flags]
internal enum Keywords
{
    None,
    Quickdraw = 1 << 0,
    Killer = 1 << 1,
    Taunt = 1 << 2,
    Defiant = 1 << 3,
    Overwhelm = 1 << 4,
    Lifesteal = 1 << 5,
    Endurance = 1 << 6,
    Warcry = 1 << 7,
    SecondWind = 1 << 8,
    Reckless = 1 << 9,
    Deadly = 1 << 10,
    Wither = 1 << 11,
    DoubleDamage = 1 << 12,
    Flying = 1 << 13,
    Unblockable = 1 << 14,
    Charge = 1 << 15,
    Aegis = 1 << 16,
    Revenge = 1 << 17,
    Dormant = 1 << 18,
}

internal static class KeywordsOfCards
{
    private static readonly ConcurrentDictionary<string, Keywords> byName = [];

    /// <exception cref="WordingException">Matches don't know it yet, so no unit can have it.</exception>
    public static void Expect(string name)
    {
        if (!Enum.IsDefined(typeof(Keywords), withoutSpaces(name)))
        {
            throw new WordingException($"Matches don't know the keyword \"{name}\" yet: it has to stand in server/cards/rules/Keywords.cs, too.");
        }
    }

    public static Keywords Together(this IReadOnlyList<Keyword> keywords)
    {
        var all = Keywords.None;

        for (var i = 0; i < keywords.Count; i++)
        {
            all |= byName.GetOrAdd(keywords[i].Name, static name => Enum.Parse<Keywords>(withoutSpaces(name)));
        }

        return all;
    }

    public static bool Has(this Keywords keywords, Keywords one) => (keywords & one) != 0;

    private static string withoutSpaces(string name) => name.Replace(" ", "", StringComparison.Ordinal);
}
