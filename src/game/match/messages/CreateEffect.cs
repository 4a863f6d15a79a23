/*
 * Carries the maker's and the new card's IDs from JSON; either is null if left out.
 */
using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Something makes a card.</summary>
public sealed class CreateEffect : EffectMessage
{
    [JsonName("source")]
    public EntityID? Source { get; set; }

    [JsonName("createdCard")]
    public EntityID? CreatedCard { get; set; }
}
