using vantrel.cards.archetypes;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.decks.formats;

/// <summary>
/// Knows for which ways to play a deck is. One that players build is for the one by whose rules they build it. Ready-made decks, and those from files and
/// friends, are for all that allow their cards, until their player makes them decks for Expedition alone. The first is always the one by whose rules a deck
/// is built.
/// </summary>
public static class DeckFlavors
{
    /// <returns>None for a deck that doesn't say it: one that a game offers, say, or that lies in a file.</returns>
    public static IReadOnlyList<string> Of(DeckComponent deck) => Of((ReadOnlyAttributes)deck!);

    /// <inheritdoc cref="Of(DeckComponent)"/>
    public static IReadOnlyList<string> Of(ReadOnlyAttributes deck) => deck.GetAttribute(VantrelAttributes.DeckFormatFlavors).Value ?? [];

    /// <summary>Where players find a deck: nobody leaves their own way to play for one that is there, too.</summary>
    /// <param name="deck">The deck.</param>
    /// <param name="current">Where they are.</param>
    public static string FindNearest(DeckComponent deck, string current) => Of(deck) is [var first, ..] all && !all.Contains(current) ? first : current;

    /// <summary>Those of a deck from elsewhere. Where there is no room it isn't missed as long as there is some for it anywhere.</summary>
    /// <param name="cards">Its piles.</param>
    /// <param name="replaced">The deck whose place it takes; null for a new one.</param>
    public static List<string> OfCards(IEnumerable<IReadOnlyDictionary<ArchetypeID, int>> cards, DeckID? replaced = null)
    {
        List<string> allowed = [.. DeckConstants.FlavorFormats.Values.Where(flavor => Allows(flavor, idsIn(cards)))];
        return allowed.FindAll(flavor => HasRoom(flavor, replaced)) is { Count: > 0 } free ? free : allowed;
    }

    /// <summary>Those of a deck that the player has changed.</summary>
    /// <param name="before">As it was.</param>
    /// <param name="flavor">By whose rules they have built it.</param>
    /// <param name="cards">Its piles as they are now.</param>
    public static List<string> OfBuilt(DeckComponent? before, string flavor, IEnumerable<IReadOnlyDictionary<ArchetypeID, int>> cards) =>
        before is not null && Of(before) is [var first, ..] all && first == flavor
            ? [.. all.Where(one => one == flavor || Allows(one, idsIn(cards)))]
            : [flavor];

    /// <summary>Whether all of these cards may be played in a flavour.</summary>
    public static bool Allows(string flavor, params IEnumerable<ArchetypeID> cards)
    {
        var format = DeckConstants.FlavorFormats.FirstOrDefault(one => one.Value == flavor).Key;
        return Finder.FindOrThrow<DeckValidationProvider>().GetAllowedCards(format) is not { } rule
            || Archetypes.Find().ArchetypesForIDs([.. cards]).All(rule.ValidateArchetype);
    }

    /// <summary>Whether the player can have a deck there. One that is there already keeps its place.</summary>
    public static bool HasRoom(string flavor, DeckID? deck) =>
        Finder.FindOrThrow<DeckValidationProvider>().DeckFlavorValidForMaxDeckCount(flavor)
        || (deck is not null && VantrelDecks.GetDecksForFlavor(flavor).ContainsKey(deck));

    private static IEnumerable<ArchetypeID> idsIn(IEnumerable<IReadOnlyDictionary<ArchetypeID, int>> piles) => piles.SelectMany(static pile => pile.Keys);
}
