using vantrel.decks.edit.lists;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.decks;

namespace vantrel.decks.edit;

/// <summary>
/// A deck while it is built, and the cards of which it is built. Everything that players change of it goes through this. While the deck
/// is being saved, nothing does.
/// </summary>
public interface IDeckEditorModel : ICollectionViewModelProvider
{
    /// <summary>The data of the whole screen.</summary>
    DataComposition Composition { get; }

    /// <summary>Null for a new deck.</summary>
    DeckID? DeckID { get; }

    ICardSource Deck { get; }

    ICardSource Market { get; }

    /// <summary>What is left of the cards once those in the deck are taken away.</summary>
    RemainingStacks RemainingStacks { get; }

    /// <summary>The deck's piles as they are at any moment.</summary>
    IReadOnlyDictionary<string, IReadOnlyDictionary<ArchetypeID, int>> InProgressPiles { get; }

    /// <summary>Moves with both piles.</summary>
    ulong InProgressVersion { get; }

    /// <summary>Says whether the deck can be played.</summary>
    DeckValidator? Validator { get; }

    /// <summary>Says what holds while the deck is built.</summary>
    DeckValidator? InProgressValidator { get; }

    bool HasUnownedCards { get; }

    /// <summary>Whether the deck stands among those of the player. Others belong to what they are built for.</summary>
    bool IsPlayersOwn { get; }

    /// <summary>So many power cards are enough not to be reminded of them.</summary>
    int MinimumMana { get; }

    /// <summary>Why the last card that the player wanted to move stays where it is; null if it moved.</summary>
    string? Refusal { get; }

    /// <summary>Begins with a deck as it was saved; null for a new one.</summary>
    void Load(DeckComponent? deck);

    /// <summary>Moves one copy.</summary>
    /// <returns>Whether it moved.</returns>
    bool MoveToDeck(ArchetypeID card);

    /// <inheritdoc cref="MoveToDeck"/>
    bool MoveFromDeck(ArchetypeID card);

    /// <inheritdoc cref="MoveToDeck"/>
    bool MoveToMarket(ArchetypeID card);

    /// <inheritdoc cref="MoveToDeck"/>
    bool MoveFromMarket(ArchetypeID card);

    /// <summary>Moves one copy from the deck to the market, or back.</summary>
    /// <returns>Whether it moved.</returns>
    bool MoveAcross(ArchetypeID card, bool isToMarket);

    /// <summary>Replaces all cards of the deck.</summary>
    void SetDeckCounts(IReadOnlyDictionary<ArchetypeID, int> counts);

    /// <summary>Replaces all cards of the market.</summary>
    void SetMarketCounts(IReadOnlyDictionary<ArchetypeID, int> counts);

    /// <summary>Whether the deck may have a market.</summary>
    bool IsMarketAvailable();

    /// <summary>Takes away a market that the deck may not have any more.</summary>
    void ClearMarketIfInvalid();

    /// <summary>Chooses the picture of the deck, if the player owns it.</summary>
    /// <param name="card">The picture.</param>
    /// <param name="isInitialLoad">Whether the deck had it already.</param>
    void SelectAvatar(ArchetypeID card, bool isInitialLoad);

    /// <summary>Moves with each change of the looks that the deck has of its own.</summary>
    ulong CosmeticsVersion { get; }

    /// <returns>What belongs to the deck beside its cards; null if nothing was chosen.</returns>
    ArchetypeID[]? GetCosmeticsArchetypeList(string pile);

    /// <param name="pile">One of <see cref="DeckConstants.CosmeticsPileNames"/>.</param>
    /// <param name="chosen">None take back the choice.</param>
    /// <param name="markDirty">Whether that is a change that the player wants to save.</param>
    void SetCosmeticsArchetype(string pile, ArchetypeID[]? chosen, bool markDirty);

    /// <summary>Gives the deck the power that it needs.</summary>
    void RunManaWizard();

    /// <summary>Whether <see cref="RunManaWizard"/> would add anything.</summary>
    bool ManaWizardWouldModify();

    /// <summary>How many copies the player can have in the deck.</summary>
    int GetAvailableCount(ArchetypeID card);

    /// <summary>Shows cards in the colours of the deck first.</summary>
    void SetDefaultFilters();

    /// <summary>The deck as it can be saved.</summary>
    SerializableDeck AsSerializableDeck();

    /// <returns>Has the server keep the deck; null if there is nothing to keep.</returns>
    DeckSaveRequest? Save(SerializableDeck deck);
}
