using vrk.core.archetypes;

namespace vantrel.decks.model;

/// <summary>Cards as they are shown, one stack for each, with how many there are. All of it follows the counts.</summary>
public interface IArchetypeStacks
{
    ArchetypeSourceData.Sources Source { get; }

    ReadOnlyVersionedMap<ArchetypeID, int> Counts { get; }

    IReadOnlyCollection<ArchetypeStack> Stacks { get; }

    /// <summary>Versions that share a stack are found by one of them only.</summary>
    IReadOnlyDictionary<ArchetypeID, ArchetypeStack> StacksByArchID { get; }

    IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> CardsByArchID { get; }

    int TotalCardCount { get; }

    /// <summary>Moves when there may be other stacks.</summary>
    ulong StacksVersion { get; }

    /// <summary>Moves when there may be another number of any card.</summary>
    ulong CountsVersion { get; }

    BasicMana BasicMana { get; }

    /// <summary>The stack of a single card. Where there are thousands, most are never needed, and are made only when somebody asks.</summary>
    /// <returns>Null if the pile has no entry for the card.</returns>
    ArchetypeStack? FindStack(ArchetypeComponent card);
}
