/*
 * Runs the choice of a product through the deck selection of the base class. setupContextData puts
 * the products into the context, and processContextData later reads the pick from that same
 * component, so the component must stay in the context in between. What the class tells about its
 * result derives from SelectedProductID alone.
 */
using vantrel.cards;
using vantrel.context;
using vantrel.decks.formats;
using vantrel.decks.select;
using vantrel.decks.model;
using vantrel.navigation;
using vrk.core.archetypes;
using vrk.core.decks;

namespace vantrel.tournaments.limited;

/// <summary>Lets the player choose one of several products, of whose cards they then build a deck.</summary>
public sealed class SelectSealedProducts(IReadOnlyList<ArchetypeID> productsToSelectFrom, DeckFormatID? deckFormatID = null, bool cancelled = false)
    : BaseSelectDeck(GameModes.Event, deckFormatID, cancelled), IIDSelection<ArchetypeID?>
{
    /// <summary>Null until then, and if they went elsewhere.</summary>
    public ArchetypeID? SelectedProductID { get; private set; }

    /// <summary>
    /// A product takes the place of the deck that the base class asks about, so picking one is
    /// enough to count as selected.
    /// </summary>
    public override bool DeckSelected => SelectedProductID is not null;

    public bool SelectionComplete => DeckSelected;

    public ArchetypeID? SelectedID => SelectedProductID;

    protected override void setupContextData(DataComposition context) => context.Add(
        new TournamentProductToSelect(productsToSelectFrom),
        new DeckFormatData(flavor, mode, deckFormatID: null, allowFormatChange: true),
        new SelectedDeck(),
        new SelectedTotem());

    protected override void processContextData(DataComposition context) => SelectedProductID = context.GetOne<TournamentProductToSelect>().SelectionMade;

    protected override bool isOnValidScene(VtrScenes scene) => scene is VtrScenes.GameDeckSelect or VtrScenes.DeckBuilder;
}
