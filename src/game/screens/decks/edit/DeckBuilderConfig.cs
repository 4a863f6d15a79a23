using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.decks;

namespace vantrel.decks.edit;

/// <summary>Which deck is to be built, and of what cards.</summary>
public sealed class DeckBuilderConfig : DataComponent
{
    /// <param name="selectedMode">What the deck is for.</param>
    /// <param name="deck">Null for a new one.</param>
    /// <param name="model">Knows the cards of which it is built.</param>
    public DeckBuilderConfig(Mode selectedMode, DeckComponent? deck, IDeckEditorModel model)
    {
        (SelectedMode, Model) = (selectedMode, model);
        IsNewDeck = deck is null || deck.Piles.Values.All(static pile => pile.Count == 0);
        model.Load(deck);
    }

    /// <param name="selectedMode">Other decks than those of the collection need a model of their own.</param>
    /// <param name="deck">Null for a new one.</param>
    /// <param name="flavor">The way to play that it is for, unless it says that itself.</param>
    /// <param name="format">Null if it follows from that.</param>
    public DeckBuilderConfig(
        Mode selectedMode, DeckComponent? deck, string flavor = DeckFormatData.DefaultDeckFlavor, DeckFormatID? format = null)
        : this(selectedMode, deck, selectedMode == Mode.Collection
            ? new EditDeckFromCollection(new BasicMana(), flavor, format)
            : throw new NotImplementedException($"No model provided for deck edit mode {selectedMode}"))
    {
    }

    /// <param name="format">What the player looks at decks for.</param>
    /// <param name="deck">One of theirs; null for a new one.</param>
    public DeckBuilderConfig(DeckFormatData format, DeckComponent? deck)
        : this(Mode.Collection, deck, format.DeckFlavor ?? DeckFormatData.DefaultDeckFlavor, format.OwnFormatID)
    {
    }

    public enum Mode
    {
        Collection = 0,
        Draft = 1,

        /// <summary>Between two games of a match.</summary>
        Sidedeck = 2,

        /// <summary>In a tournament, of cards that the player got for it.</summary>
        Event = 3,
    }

    public IDeckEditorModel Model { get; }

    public bool IsNewDeck { get; }

    public Mode SelectedMode { get; }
}
