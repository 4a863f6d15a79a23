using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.looks;
using vantrel.navigation;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.decks.select;

/// <summary>Lets the player choose a deck for a game, and remembers it for the next one.</summary>
/// <param name="mode">What the game is played for.</param>
/// <param name="deckFormatID">Its deck format.</param>
/// <param name="cancelled">The player comes back from the queue, whose screen is still there.</param>
/// <param name="deckChoices">The only decks that they can choose; null for the player's own.</param>
/// <param name="allowFormatChange">Whether they can choose another flavour.</param>
public sealed class SelectDeck(
    GameModes mode, DeckFormatID? deckFormatID, bool cancelled, IReadOnlyList<DeckID>? deckChoices = null, bool allowFormatChange = true)
    : BaseSelectDeck(mode, deckFormatID, cancelled), IIDSelection<DeckID?>
{
    /// <summary>Null until the player has chosen, and if they went elsewhere.</summary>
    public DeckComponent? SelectedDeck { get; private set; }

    public override bool DeckSelected => SelectedDeck is not null;

    public bool SelectionComplete => DeckSelected;

    public DeckID? SelectedID => SelectedDeck?.DeckID;

    /// <summary>Against whom the player plays, if that is somebody they know.</summary>
    public string? Opponent { get; init; }

    /// <summary>As it is sent to the server; null if no deck was chosen.</summary>
    public SerializableDeck? GetSerializedDeck() => SelectedDeck?.ToSerializableDeck();

    protected override void setupContextData(DataComposition context)
    {
        var format = new DeckFormatData(flavor, mode, deckFormatID: null, allowFormatChange && mode != GameModes.Event);

        // It has rules of its own, and players have no flavour for it.
        if (deckFormatID == DeckConstants.HeroLeague.DeckFormatID)
        {
            format.DeckFormatID = deckFormatID;
        }

        context.Add(format, new SelectedDeck(), new SelectedTotem());

        if (Opponent is not null)
        {
            context.Add(new BasicName(Opponent));
        }

        if (deckChoices is not null)
        {
            context.Add(new DeckSelectChoices(deckChoices));
        }
    }

    protected override void processContextData(DataComposition context)
    {
        SelectedDeck = context.GetOne<SelectedDeck>().Deck;

        // The server knows it before it hears of the match.
        if (DeckSelected
            && context.GetOne<SelectedTotem>().Totem is { } totem
            && totem != AccountProvider.Find().Account.GetAttribute(VantrelAttributes.PlayerDoodad).Value)
        {
            CommandUtil.Execute(new SetPlayerAccountTotem(totem));
        }

        if (DeckSelected)
        {
            Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>().Prefer(SelectedDeck!);
        }
    }

    protected override bool isOnValidScene(VtrScenes scene) => scene is VtrScenes.GameDeckSelect or VtrScenes.DeckBuilder;
}
