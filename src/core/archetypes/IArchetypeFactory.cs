using vrk.core.attributes;

namespace vrk.core.archetypes;

/// <summary>Builds an archetype's data object from what is known about it.</summary>
public interface IArchetypeFactory
{
    /// <summary>Gives the first component of the new data object, which keeps these very attributes.</summary>
    ArchetypeComponent Create(ArchetypeID archetypeID, MutableAttributes attributes);
}
