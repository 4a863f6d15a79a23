/*
 * Reads the type line of a card from left to right: rarity, an optional "fast", the kind, then the
 * numbers this kind has, and subtypes after the comma. The order is fixed, and the first word that
 * does not fit throws, with a hint at the nearest known word for rarity, kind and subtypes.
 */
using vantrel.server.content;

namespace vantrel.server.cards.files;

/// <summary>The second line of a card: "common fast spell", "rare unit 6/5, Elemental".</summary>
internal sealed record TypeLine(Rarity Rarity, bool IsFast, CardKind Kind, int Strength, int Health, string[] Subtypes)
{
    /// <summary>
    /// A new kind belongs here, and also in the conditions of Read if it has strength or health.
    /// </summary>
    private static readonly Dictionary<string, CardKind> kinds = new()
    {
        ["power"] = CardKind.Power,
        ["unit"] = CardKind.Unit,
        ["hero"] = CardKind.Hero,
        ["spell"] = CardKind.Spell,
        ["weapon"] = CardKind.Weapon,
        ["relic weapon"] = CardKind.RelicWeapon,
        ["relic"] = CardKind.Relic,
        ["curse"] = CardKind.Curse,
        ["site"] = CardKind.Site,
    };

    public static TypeLine Read(string line, Words words)
    {
        // "rare unit 6/5, Elemental" is parted into "rare unit 6/5" and "Elemental"; without a
        // comma there are no subtypes.
        var (left, right) = line.Split(", ", 2) is [var before, var after] ? (before, after) : (line, "");
        var phrase = new Phrase(left);
        // The position in this array is cast back to Rarity below, which holds as long as the enum
        // counts from 0 without gaps.
        var rarities = Enum.GetNames<Rarity>().Select(name => name.ToLowerInvariant()).ToArray();
        var rarity = phrase.AcceptOneOf(rarities)
            ?? throw new WordingException($"\"{phrase.Next}\" is no rarity.{Nearest.Hint(phrase.Next, rarities)}");
        var isFast = phrase.Accept("fast");
        var kind = kinds[phrase.AcceptOneOf(kinds.Keys)
            ?? throw new WordingException($"\"{phrase.Next}\" is no kind of card.{Nearest.Hint(phrase.Next, kinds.Keys)}")];
        var (strength, health) = (0, 0);

        // A site has a single number, its health, and strength 0. Kinds in neither branch keep 0
        // for both, and a number behind them is refused as left over.
        if (kind == CardKind.Site)
        {
            health = phrase.ExpectNumber();
        }
        else if (kind is CardKind.Unit or CardKind.Hero or CardKind.Weapon or CardKind.RelicWeapon or CardKind.Curse
            && !phrase.AcceptPair(out strength, out health))
        {
            throw phrase.Wrong("strength and health, like \"2/3\"");
        }

        return phrase.IsOver
            ? new TypeLine((Rarity)Array.IndexOf(rarities, rarity), isFast, kind, strength, health, subtypes(right, words))
            : throw phrase.Wrong("a comma or the end");
    }

    /// <summary>
    /// Subtypes are parted by spaces, not commas, and come out spelled as in the words file.
    /// </summary>
    private static string[] subtypes(string names, Words words) =>
    [
        .. names.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => words.Subtypes.TryGetValue(name, out var known)
            ? known.Name
            : throw new WordingException($"\"{name}\" is no subtype.{Nearest.Hint(name, words.Subtypes.Keys)}")),
    ];
}
