using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.cards;

/// <summary>Keeps a player from playing certain cards.</summary>
public sealed class PlayRestriction
{
    /// <summary>The entity that imposes it.</summary>
    [JsonName("source")]
    public EntityID? Source { get; set; }

    /// <summary>Which cards.</summary>
    [JsonName("predicates")]
    public AttributePredicate[]? Predicates { get; set; }
}
