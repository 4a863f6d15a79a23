using vrk.core.archetypes;

namespace vantrel.cards.archetypes;

/// <summary>Says of what its object is the picture or the place.</summary>
public sealed class ArchetypeObject : Component, IVersionedModel
{
    private ArchetypeID? id;

    [Authored]
    private string archetypeID
    {
        get => id?.ToString() ?? "";
        set => ID = value.Length > 0 ? new ArchetypeID(value) : null;
    }

    public ArchetypeID? ID
    {
        get => id;
        set
        {
            id = value;
            Version++;
        }
    }

    public ulong Version { get; private set; } = 1;
}
