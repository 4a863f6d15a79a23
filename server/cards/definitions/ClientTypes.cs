/*
 * Translates a card's kind, speed and subtypes into the words that clients know, which
 * CardDefinition sends as three separate attributes.
 */
namespace vantrel.server.cards.definitions;

/// <summary>The client's names for kinds of cards. It tells attachments apart by subtypes, whose order counts.</summary>
internal static class ClientTypes
{
    public static string TypeOf(CardKind kind) => kind switch
    {
        CardKind.Power => "Power",
        CardKind.Unit or CardKind.Hero => "Unit",
        CardKind.Spell => "Spell",
        CardKind.Site => "CardTypeA",
        _ => "Item",
    };

    /// <summary>
    /// Speed is asked first, so a fast card gets "Fast" alone, even if it is a hero.
    /// </summary>
    public static string[] SupertypesOf(Card card) => (card.IsFast, card.Kind) switch
    {
        (true, _) => ["Fast"],
        (_, CardKind.Hero) => ["Unique", "Hero"],
        _ => [],
    };

    public static string[] SubtypesOf(Card card)
    {
        string[] kind = card.Kind switch
        {
            CardKind.Power => card.Rarity == Rarity.Basic ? ["Stone"] : ["Power"],
            CardKind.Spell => card.Number.Plan == 0 ? ["Spell"] : ["Plan"],
            CardKind.Weapon => ["Weapon"],
            CardKind.RelicWeapon => ["Relic", "Weapon"],
            CardKind.Relic => ["Relic"],
            CardKind.Curse => ["Curse"],
            CardKind.Site => ["Site"],
            _ => [],
        };
        // A fast spell with no subtypes of its own gives "Fast", "Spell". Units and heroes have no
        // word for their kind here, so theirs begin with "Fast" or with the card's own subtypes.
        return [.. card.IsFast ? ["Fast"] : Array.Empty<string>(), .. kind, .. card.Subtypes];
    }
}
