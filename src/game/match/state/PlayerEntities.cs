using vrk.core.match;

namespace vantrel.match.state;

/// <summary>What belongs to one player of a match, as far as it is known.</summary>
public sealed class PlayerEntities
{
    public EntityComponent? Deck { get; set; }

    public EntityComponent? Hand { get; set; }

    /// <summary>The void.</summary>
    public EntityComponent? Discard { get; set; }

    public EntityComponent? PresentTwo { get; set; }
}
