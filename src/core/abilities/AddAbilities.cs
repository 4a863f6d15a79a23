using vrk.core.attributes;
using vrk.core.match;

namespace vrk.core.abilities;

/// <summary>There are new abilities. They take the place of those with the same identifiers.</summary>
public sealed class AddAbilities : VRKEvent
{
    public IReadOnlyList<Tuple<AbilityID, BaseAttribute[]>> Abilities { get; init; } = [];
}
