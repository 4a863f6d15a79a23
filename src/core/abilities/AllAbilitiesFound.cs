/*
 * Carries ability definitions as pairs of identifier and attributes, and joins several partial
 * answers into one.
 */
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.serverData;

namespace vrk.core.abilities;

/// <summary>The definitions of all abilities, or a part of them.</summary>
public sealed class AllAbilitiesFound : NetworkMessageEvent, IMergeableMessage
{
    [JsonName("abilities")]
    public Tuple<AbilityID, BaseAttribute[]>[] Abilities { get; init; } = [];

    /// <summary>
    /// Keeps the order of the parts and any identifier that occurs twice. A message of another type
    /// fails the cast.
    /// </summary>
    public NetworkMessageEvent MergeMessages(IEnumerable<NetworkMessageEvent> messages) =>
        new AllAbilitiesFound { Abilities = [.. messages.Cast<AllAbilitiesFound>().SelectMany(static part => part.Abilities)] };
}
