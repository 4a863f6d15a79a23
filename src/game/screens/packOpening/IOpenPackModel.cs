using vrk.core.archetypes;
using vrk.core.data;

namespace vantrel.packOpening;

/// <summary>Packs that the player can open: their own, or those that they got for a tournament.</summary>
public interface IOpenPackModel : IVersionedModel
{
    /// <summary>The cards of the pack that was opened last.</summary>
    ReadOnlyVersionedList<DataComposition> PresentedItems { get; }

    /// <summary>Packs that may bring more of a card than a deck can hold while others are missing.</summary>
    IReadOnlyCollection<ArchetypeID> NonWeightedPacks { get; }

    /// <summary>Whether more can be bought when all are open.</summary>
    bool ShowsBuyButton { get; }

    int OwnedPackCount { get; }

    /// <summary>Without those of whose cards this client knows nothing yet.</summary>
    int OpenablePackCount { get; }

    /// <summary>A pack of the set, or null if there is none.</summary>
    ArchetypeID? GetNextPackIDToOpen(int setNumber);

    int GetOwnedCountForSetNumber(int setNumber);

    void PresentOpenedItems(IEnumerable<DataComposition> items);

    /// <summary>Has to be run.</summary>
    IArchetypeRequest GetOpenPackRequest(ArchetypeID productID);

    /// <summary>Whether the next pack of the set surely holds a legend.</summary>
    bool IsNextPackSpecial(int setNumber);
}
