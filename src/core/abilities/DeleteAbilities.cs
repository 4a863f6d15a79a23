using vrk.core.match;

namespace vrk.core.abilities;

/// <summary>Abilities exist no more.</summary>
public sealed class DeleteAbilities : VRKEvent
{
    public AbilityID[] Abilities { get; init; } = [];
}
