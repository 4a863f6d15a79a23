using System.Collections;
using vrk.core.archetypes;

namespace vantrel.packOpening;

/// <summary>Opens a pack. A command that the screen runs to its end.</summary>
public interface IArchetypeRequest : IEnumerator
{
    /// <summary>The cards that were in it, in the order in which they are shown. Empty until they are known.</summary>
    IReadOnlyList<ArchetypeID> NewArchetypes { get; }

    bool Completed { get; }

    /// <summary>Why it wasn't opened; null if it was.</summary>
    string? Error { get; }

    /// <summary>Whether the other one opens the same pack.</summary>
    bool IsDuplicateRequest(IArchetypeRequest other);
}
