using vrk.core.archetypes;

namespace vantrel.decks.select;

/// <summary>The totem that the player has chosen for a game.</summary>
public sealed class SelectedTotem : DataComponent
{
    public ArchetypeID? Totem { get; set; }
}
