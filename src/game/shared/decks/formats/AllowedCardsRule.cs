using vrk.core.archetypes;

namespace vantrel.decks.formats;

/// <summary>Only certain cards may be in the deck.</summary>
public abstract class AllowedCardsRule : IDeckRule
{
    public abstract bool ValidateArchetype(ArchetypeComponent archetype);
}
