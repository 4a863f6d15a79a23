using vrk.core.attributes;
using vrk.core.match;

namespace vrk.core.abilities;

/// <summary>Abilities are defined anew. Those that are not known yet are added.</summary>
public sealed class UpdateAbilities : VRKEvent
{
    public IReadOnlyList<Tuple<AbilityID, BaseAttribute[]>> Abilities { get; init; } = [];
}
