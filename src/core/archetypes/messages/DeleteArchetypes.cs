namespace vrk.core.archetypes.messages;

/// <summary>Archetypes exist no more.</summary>
public sealed class DeleteArchetypes : VRKEvent
{
    public ArchetypeID[] Archetypes { get; init; } = [];
}
