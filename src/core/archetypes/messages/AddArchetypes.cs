namespace vrk.core.archetypes.messages;

/// <summary>There are new archetypes. Those that are known already take over the attributes.</summary>
public sealed class AddArchetypes : VRKEvent
{
    public Archetype[] Archetypes { get; init; } = [];
}
