/*
 * Holds a deck together with the data of each distinct card in its main deck. The constructors
 * leave the card map empty or fill it from the archetypes. The colours are worked out from that
 * map when somebody reads them, and the version moves with the map as well as with the model's own
 * changes.
 */
using vantrel.cards;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.decks;

namespace vantrel.decks.model;

/// <summary>A deck with what is known of its cards, for those who make another one of it.</summary>
public sealed class DeckInProgress : VersionedModel
{
    public readonly DeckConstants Constraints = DeckConstants.Default;

    /// <summary>Each card of the main deck once, however many copies there are.</summary>
    public readonly VersionedMap<ArchetypeID, DataComposition> Cards;

    private readonly HashSet<Colors> colors = [];
    private ulong colorsVersion;

    /// <summary>A new deck.</summary>
    public DeckInProgress()
    {
        DeckData = VantrelDecks.GetEmpty();
        DeckData.Add(new NewDeckData());
        Cards = [];
    }

    public DeckInProgress(DeckComponent deck)
    {
        (DeckData, Name) = (deck, deck.Name);
        Cards = [];
        var archetypes = Archetypes.Find();

        foreach (var card in DeckUtil.GetMainDeck(deck).Keys)
        {
            // A card without an archetype is logged and left out, so the map can hold fewer cards
            // than the deck.
            if (archetypes.TryGetArchetype(card, out var archetype))
            {
                Cards.Add(card, archetype.Composition!);
            }
            else
            {
                Log.Error($"Deck {deck.Name} contains unfound archetype {card}");
            }
        }
    }

    public DeckComponent DeckData { get; }

    public string Name
    {
        get;
        set => change(ref field, value);
    } = "";

    public IReadOnlySet<Colors> Colors
    {
        get
        {
            // The one set is refilled in place, so whoever keeps it sees it change after a later
            // read.
            if (colorsVersion != Cards.Version)
            {
                colorsVersion = Cards.Version;
                colors.Clear();

                // A card without type data passes this test, so its colours count.
                foreach (var card in Cards.Values.Where(static card => CardTypeData.Get(card)?.CardType is not (CardTypes.Avatar or CardTypes.DeckImage)))
                {
                    colors.UnionWith(card.GetOne<ColorsData>());
                }

                // A deck of nothing but colourless cards therefore gives an empty set.
                colors.Remove(vantrel.cards.Colors.Colorless);
            }

            return colors;
        }
    }

    public override ulong Version => base.Version + Cards.Version;
}
