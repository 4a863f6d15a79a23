namespace vrk.core.archetypes.messages;

/// <summary>Archetypes have other attributes than before. Those that are not known yet are added.</summary>
public sealed class UpdateArchetypes : VRKEvent
{
    public Archetype[] Archetypes { get; init; } = [];
}
