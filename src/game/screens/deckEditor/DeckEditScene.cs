/*
 * Takes the deck model from a config in OnCreated and gives other parts of the screen, which find
 * this component, access to it through Model. The config comes from the context object or else
 * from the sidedeck lobby; without either, an EditDeck command is run instead and Model stays
 * unset. Export, conversion and import work on that model. Import is a task in steps: it reads the
 * text, asks before cards are lost, fills the deck and then the market, and last sees to picture,
 * format and filters.
 */
using System.Collections;
using vantrel.collection.zoom;
using vantrel.context;
using vantrel.deckEditor.sidedeck;
using vantrel.decks.commands;
using vantrel.decks.edit;
using vantrel.decks.edit.controls;
using vantrel.decks.edit.signals;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.decks.text;
using vantrel.notices;
using vantrel.prompts;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.device;

namespace vantrel.deckEditor;

/// <summary>
/// The screen on which players build a deck. It stands beside the <see cref="SubscriptionProvider"/> with the data of the deck and its cards,
/// and is found like a service.
/// </summary>
public sealed class DeckEditScene : Component, ICollectionViewModelProvider
{
    public IDeckEditorModel Model { get; private set; } = null!;

    public DeckBuilderConfig.Mode SelectedMode { get; private set; }

    public ICollectionViewModel GetCollectionViewModel() => Model.GetCollectionViewModel();

    /// <summary>Copies the deck as a text that players can exchange.</summary>
    public void ExportDeck()
    {
        // A card can lie in more than one pile. Distinct keeps it from being looked up twice, as
        // ToDictionary throws on a repeated key.
        var cards = Model.InProgressPiles.Values.SelectMany(static pile => pile.Keys).Distinct().ToArray();
        var list = new ExportDeckCommand(
            Model.InProgressPiles,
            Archetypes.Find().ArchetypesForIDs(cards).ToDictionary(static card => card.ArchetypeID),
            Model.Composition.GetOne<DeckFormatData>().DeckFlavor is { Length: > 0 } flavor ? flavor : DeckFormatData.DefaultDeckFlavor);
        CommandUtil.Execute(new ExportAndShareDeck(
            list, Model.Composition.GetOne<DeckName>().Name, Model.GetCosmeticsArchetypeList(DeckConstants.DECK_BOX_PILE)?.FirstOrDefault()));
    }

    /// <summary>Makes the deck one for the other format, if the player wants that.</summary>
    public void ConvertDeckFormat() => StartTask(new ConvertDeckFormatCommand(
        Model.Composition.GetOne<DeckFormatData>(),
        Model.Composition.GetOne<OpenDeck>(),
        card => Model.MoveFromDeck(card),
        card => Model.MoveFromMarket(card),
        [.. Model.Deck.Items],
        [.. Model.Market.Items]));

    /// <summary>Makes the deck that of the list which the player has copied elsewhere.</summary>
    public void ImportDeck() => ImportLinkedDeck(Clipboard.GetText());

    public void ImportLinkedDeck(string text) => StartTask(import(text));

    protected override void OnCreated()
    {
        var config = ContextObjectUtil.GetContextObjectByComponent<DeckBuilderConfig>(OpenDeck.ContextName)
            ?? (Finder.TryFind(out SidedeckLobby? lobby) ? lobby.Deck : null);

        if (config is null)
        {
            // Opened alone, it shows the player's newest deck.
            var (newest, flavor) = (Decks.Find().All.Values.LastOrDefault(), PregameDeckFormatUtil.GetDeckFormatNameFromPrefs());
            // The newest deck is null for a player who has none. The return keeps the lines below
            // from reading a config that isn't there.
            CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, newest, flavor)));
            return;
        }

        (Model, SelectedMode) = (config.Model, config.SelectedMode);
        Model.SetDefaultFilters();
        this.GetComponentOrThrow<SubscriptionProvider>().Data = Model.Composition;

        // Nobody buys or sells what was only lent.
        this.GetComponentOrThrow<ZoomedCardController>().ZoomWithCrafting &= Model.IsPlayersOwn;
    }

    /// <summary>Of a pool the deck gets what is there. Other decks can have cards that the player has yet to get.</summary>
    private Dictionary<ArchetypeID, int> takeAvailable(
        IReadOnlyDictionary<ArchetypeID, int> wanted, Dictionary<ArchetypeID, int> used, List<ArchetypeID> missing)
    {
        // The player's own deck takes the list in full, and nothing is added to the missing cards.
        if (Model.IsPlayersOwn)
        {
            return wanted.ToDictionary();
        }

        // With 4 wanted, 3 available and 1 used, 2 are left: the card is noted as missing and 2
        // are taken. With 0 left it is noted too, but dropped from the result.
        missing.AddRange(wanted.Where(card => left(card.Key) < card.Value).Select(static card => card.Key));
        return wanted.ToDictionary(static card => card.Key, card => Math.Min(card.Value, left(card.Key))).Where(static card => card.Value > 0).ToDictionary();

        int left(ArchetypeID card) => Math.Max(0, Model.GetAvailableCount(card) - used.GetValueOrDefault(card));
    }

    private IEnumerator import(string text)
    {
        var list = new ImportSharedDeckCommand(GetCollectionViewModel().CollectionViewStacks, text);
        // Waits for the command to end, since the imported deck is read from it right after.
        yield return list;

        if (list.ImportedDeck is not { } deck)
        {
            list.TellFailure();
            yield break;
        }

        // Cards in the deck or the market are replaced below, so the player is asked first; with
        // both empty there is nothing to lose.
        if (Model.Deck.TotalCardCount + Model.Market.TotalCardCount > 0)
        {
            var question = BinaryPrompt.BeforeLoss("deckbuilder.import.confirm", "prompt.generic.no", "prompt.generic.yes", "deckbuilder.import");
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

            if (!question.Result)
            {
                yield break;
            }
        }

        // A name that the player has given stays; only an unnamed deck takes that of the list.
        if (Model.Composition.GetOne<DeckName>() is { IsUnnamed: true } name)
        {
            name.LoadWith(deck);
        }

        var missing = new List<ArchetypeID>();
        // The deck goes first, because the market counts what the deck then holds as used. If 4 of
        // a card are available and each pile wants 3, the deck gets 3 and the market 1, and the
        // card is noted as missing.
        Model.SetDeckCounts(takeAvailable(DeckUtil.GetMainDeck(deck), [], missing));
        Model.SetMarketCounts(takeAvailable(
            deck.Piles.TryGetValue(DeckConstants.MARKET_PILE, out var market) ? market : new Dictionary<ArchetypeID, int>(),
            Model.Deck.CardCounts.ToDictionary(), missing));

        if (missing.Count > 0)
        {
            Toaster.Refuse(L.LT(
                "deckbuilder.import.missing",
                string.Join(", ", Archetypes.Find().ArchetypesForIDs(missing).Select(static card => card.GetOne<NameLookup>().Name))));
        }

        if (deck.Piles.TryGetValue(DeckConstants.DECK_BOX_PILE, out var pictures))
        {
            Model.SelectAvatar(pictures.Keys.First(), isInitialLoad: false);
        }

        Model.Composition.GetOne<OpenDeck>().UnsavedChanges = true;

        var format = Model.Composition.GetOne<DeckFormatData>();

        // The pattern with var matches whatever is found and only names it. The change then
        // depends on the format not being fixed and on room for this deck in the flavor found.
        if (DeckFlavors.FindNearest(deck, format.DeckFlavor ?? "") is var flavor && !ShowForDecks.IsFormatFixed && DeckFlavors.HasRoom(flavor, Model.DeckID))
        {
            format.DeckFlavor = flavor;
        }

        // The defaults are set only once the reset has run to its end, so that it can't undo them.
        yield return new ResetFiltersCommand();
        Model.SetDefaultFilters();
    }
}
