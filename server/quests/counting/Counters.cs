/*
 * Turns the words of a quest into functions from a match's deeds to a number. Counter keys these
 * classes by their lower-case names, so renaming one changes the word that content has to use.
 * ReadRest runs while the words are read, and what it returns runs later, on deeds; only Cards
 * reads further words.
 */
using vantrel.server.cards;
using vantrel.server.content;

namespace vantrel.server.quests.counting;

internal sealed class Wins : Counter
{
    protected override Func<Deeds, int> ReadRest(Phrase words) => static deeds => deeds.HasWon ? 1 : 0;
}

internal sealed class Matches : Counter
{
    protected override Func<Deeds, int> ReadRest(Phrase words) => static _ => 1;
}

/// <summary>All cards, or those of a colour or kind.</summary>
internal sealed class Cards : Counter
{
    private static readonly Dictionary<string, Color> colors = Enum.GetValues<Color>().ToDictionary(color => $"{color}");
    /// <summary>
    /// Kinds overlap: a relic weapon counts among both weapons and relics.
    /// </summary>
    private static readonly Dictionary<string, CardKind[]> kinds = new()
    {
        ["units"] = [CardKind.Unit, CardKind.Hero],
        ["spells"] = [CardKind.Spell],
        ["weapons"] = [CardKind.Weapon, CardKind.RelicWeapon],
        ["relics"] = [CardKind.Relic, CardKind.RelicWeapon],
        ["power"] = [CardKind.Power],
    };

    /// <summary>Reads which cards count.</summary>
    public static Func<Card, bool> ReadKind(Phrase words)
    {
        if (words.AcceptOneOf(colors.Keys) is { } color)
        {
            // The kind isn't asked here, so powers of the colour count too, and a kind named after
            // it stays unread.
            return card => card.Influence.Contains(colors[color]);
        }

        // Without colour or kind powers are left out: two units and a power count as 2.
        return words.AcceptOneOf(kinds.Keys) is { } kind ? card => kinds[kind].Contains(card.Kind) : static card => card.Kind != CardKind.Power;
    }

    protected override Func<Deeds, int> ReadRest(Phrase words)
    {
        var counts = ReadKind(words);
        return deeds => deeds.Cards.Count(counts);
    }
}

internal sealed class Attacks : Counter
{
    protected override Func<Deeds, int> ReadRest(Phrase words) => static deeds => deeds.Attacks;
}

/// <summary>To the enemy player.</summary>
internal sealed class Damage : Counter
{
    protected override Func<Deeds, int> ReadRest(Phrase words) => static deeds => deeds.Damage;
}

/// <summary>Enemy units that died.</summary>
internal sealed class Kills : Counter
{
    protected override Func<Deeds, int> ReadRest(Phrase words) => static deeds => deeds.Kills;
}
