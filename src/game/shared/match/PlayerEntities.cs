using vrk.core.match;

namespace vantrel.match;

/// <summary>What belongs to one player of a match, as far as it is known.</summary>
public sealed class PlayerEntities
{
    public EntityComponent? Player { get; set; }

    public EntityComponent? Deck { get; set; }

    public EntityComponent? Hand { get; set; }

    /// <summary>The void.</summary>
    public EntityComponent? Discard { get; set; }

    public EntityComponent? Field { get; set; }

    public EntityComponent? ManaPile { get; set; }

    public EntityComponent? RemoveFromGamePile { get; set; }

    /// <summary>The market.</summary>
    public EntityComponent? Conjure { get; set; }

    public EntityComponent? MulliganPile { get; set; }

    public EntityComponent? Overflow { get; set; }

    public EntityComponent? PresentOne { get; set; }

    public EntityComponent? PresentTwo { get; set; }
}
