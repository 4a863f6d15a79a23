using vrk.core.data.JSON;
using vrk.core.match;
using vrk.core.tips;

namespace vantrel.match;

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
