/*
 * Holds what the player does and which deck is chosen on a deck screen, while the decks themselves
 * stay in the DeckListModel found when this is made. Both setters go through change instead of
 * assigning directly. Version adds that of the list, so watching this model is enough to notice
 * either.
 */
using vantrel.cards.archetypes;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.decks.select;

/// <summary>What the player is doing on a screen with decks.</summary>
public sealed class DeckSelectorModel : VersionedDataComponent
{
    private readonly DeckListModel deckListModel = Finder.FindOrThrow<DeckListModel>();
    private DeckSelectAction selectMode;

    public DeckSelectorModel(DeckSelectAction defaultSelectMode) => DefaultSelectMode = selectMode = defaultSelectMode;

    /// <summary>To which the screen returns after each action.</summary>
    public DeckSelectAction DefaultSelectMode { get; }

    public ReadOnlyVersionedList<DeckComponent> Decks => deckListModel.AllDecks;

    /// <summary>Moves with the decks, too.</summary>
    public override ulong Version => base.Version + deckListModel.Version;

    public DeckSelectAction SelectMode
    {
        get => selectMode;
        set => change(ref selectMode, value);
    }

    public DeckComponent? SelectedDeck
    {
        get;
        set => change(ref field, value);
    }

    /// <summary>
    /// Only an attribute of true forbids it: a deck with null or false counts as deleteable.
    /// Without decks this is false.
    /// </summary>
    public bool HasDeleteableDecks => Decks.Any(static deck => ((ReadOnlyAttributes)deck!).GetAttribute(VantrelAttributes.CannotDeleteDeck).Value != true);

    public bool HasCloneableDecks => Decks.Any(static deck => ((ReadOnlyAttributes)deck!).GetAttribute(VantrelAttributes.CannotCloneDeck).Value != true);

    public override string ToString() => $"[DeckSelectorModel: Mode = {selectMode}]";
}
