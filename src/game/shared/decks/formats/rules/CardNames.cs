using vrk.core.archetypes;

namespace vantrel.decks.formats.rules;

internal static class CardNames
{
    /// <summary>What players are told of a card with which something is wrong.</summary>
    public static string Of(ArchetypeID card) =>
        Archetypes.Find().TryGetArchetype(card, out var archetype) && archetype.GetOne<NameLookup>().Name is { } name ? name : $"Unknown ArchetypeID {card}";
}
