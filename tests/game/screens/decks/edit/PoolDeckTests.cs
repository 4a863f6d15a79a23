/*
 * Builds decks from a closed pool of cards, for a draft, for a tournament and between two games,
 * each with its own editor model. The tests load a deck whose piles give the pool, move cards, let
 * the mana wizard add power and look at the piles. Where a model saves, it gets a factory for a
 * request that puts the deck into a shared list and finishes without a server. The test of the
 * live round opens the real editor scene, because saving there depends on time passing in the
 * game.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.collection;
using vantrel.deckEditor;
using vantrel.deckEditor.save;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.navigation;
using vantrel.tournaments.limited;
using vantrel.ui.values;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;
using vrk.core.match;
using vrk.engine.drawing;

namespace vantrel.tests.decks.edit;

/// <summary>Decks of cards that the player has for nothing else: picked, won in a tournament, or those of a match.</summary>
public sealed class PoolDeckTests : IDisposable
{
    private readonly SignedInGame game = new();
    /// <summary>
    /// Filled by the requests below, in the order in which they are sent. Each test starts with an
    /// empty one, as xUnit makes a new instance for every test.
    /// </summary>
    private readonly List<SerializableDeck> sent = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void DraftedDeck_HasWhatWasPicked_AndAllThePowerItNeeds()
    {
        var (hound, heron) = (idOf("Kiln Hound"), idOf("Storm Heron"));
        var model = new EditDeckFromDraft(new DraftEntryID(Guid.NewGuid()), Enumerable.Repeat(hound, 6), deck => new Kept(deck, sent));
        model.Load(VantrelDecks.Create(new SerializableDeck { Piles = { ["GeneralPile"] = [hound] } }));
        // One of the six picked hounds is in the deck from the start, so five more fit and the
        // sixth is refused. The usual limit of four copies doesn't hold here.
        Assert.Equal([true, true, true, true, true, false], Enumerable.Range(0, 6).Select(_ => model.MoveToDeck(hound)));
        Assert.Equal((false, "Drafted deck"), (model.MoveToDeck(heron), model.Composition.GetOne<DeckName>().Name));

        model.RunManaWizard();
        // Six hounds and 18 power make the 24 cards that the saved pile has at the end.
        Assert.Equal(18, model.Deck.CardCounts[idOf("Stone of Fire")]);
        var marks = Finder.FindOrThrow<LocalCollectionViewProvider>();
        // Picked cards aren't marked as new, and the name of this passing collection stays out of
        // the data for the cloud.
        Assert.False(marks.IsNew(model.CollectionViewName, Archetypes.Find().All[hound]));
        Assert.DoesNotContain(model.CollectionViewName, marks.SerializeCloudData());
        Assert.Equal(DeckConstants.Draft.DeckFormatID, model.Composition.GetOne<DeckFormatData>().DeckFormatID);

        var save = new SaveDeck(model);
        CommandUtil.Execute(save);
        game.Settle();
        Assert.Equal((true, false), (save.Success, model.Composition.GetOne<OpenDeck>().UnsavedChanges));
        Assert.Equal(24, Assert.Single(sent).Piles["GeneralPile"].Length);
    }

    /// <summary>Many keep all that they pick, and the button for power is gone once it was pressed.</summary>
    [Fact]
    public void DeckOfAllPicks_GetsThePowerWithWhichItCanBePlayed()
    {
        ArchetypeID[] power = [.. new[] { "Unspent Wish", "Gate of Dawnmere", "Gate of Aurenfel", "Gate of Ashpeak" }.Select(idOf)];
        ArchetypeID[] cards =
        [
            .. Archetypes.Find().All.Values
                .Where(static card => ArchetypeUtil.GetCardType(card) is { CardType: CardTypes.Unit, IsPremium: false })
                .GroupBy(static card => card.TryGetOne<CardCostData>()?.UniqueColors is [var color] ? color : Colors.Colorless)
                .Where(static color => color.Key != Colors.Colorless)
                .SelectMany(static color => color.Take(4).Index()).OrderBy(static card => card.Index).Select(static card => card.Item.ArchetypeID),
        ];
        // Counts from 30 to 100. The query runs only when the assertion reads it, and a failure
        // then lists the counts whose decks weren't legal.
        var refused = Enumerable.Range(30, 71).Where(count =>
        {
            // The remainder starts the list again when there are more picks than different cards,
            // so large decks hold several copies.
            ArchetypeID[] picks = [.. power, .. Enumerable.Range(0, count).Select(pick => cards[pick % cards.Length])];
            var model = new EditDeckFromDraft(new DraftEntryID(Guid.NewGuid()), picks, deck => new Kept(deck, sent));
            model.Load(VantrelDecks.Create(new SerializableDeck { Piles = { ["GeneralPile"] = picks } }));
            model.RunManaWizard();
            return !model.Composition.GetOne<OpenDeck>().IsLegal;
        });
        Assert.Empty(refused);
    }

    [Fact]
    public void TournamentDeck_IsBuiltOfAllItsPiles()
    {
        var (hound, heron, adder) = (idOf("Kiln Hound"), idOf("Storm Heron"), idOf("Grave Adder"));
        // The request may be null because this test never saves.
        var model = new EditDeckFromTournament(new TournamentEntryID(Guid.NewGuid()), DeckConstants.Draft.DeckFormatID, isDraft: false, request: null);
        model.Load(VantrelDecks.Create(new SerializableDeck
        {
            Name = "Borrowed",
            Piles = { ["GeneralPile"] = [hound, hound], ["LimitedCollectionPile"] = [heron, adder, adder] },
        }));
        // What lies in the deck counts as available along with the rest of the pool: the two
        // hounds are in the deck already, the heron and both adders are not. A card from neither
        // pile has 0.
        Assert.Equal(
            (2, 1, 2, 0),
            (model.GetAvailableCount(hound), model.GetAvailableCount(heron), model.GetAvailableCount(adder), model.GetAvailableCount(idOf("Cinderling"))));
        Assert.Equal([true, true, false], new[] { adder, adder, adder }.Select(model.MoveToDeck));
        Assert.Equal(("Borrowed", true), (model.Composition.GetOne<DeckName>().Name, Finder.FindOrThrow<LocalCollectionViewProvider>()
            .IsNew(model.CollectionViewName, Archetypes.Find().All[heron])));
    }

    /// <summary>The match begins without asking them, and would be played with another deck.</summary>
    [Theory]
    [InlineData(90, false)]
    [InlineData(0, true)]
    public void DeckOfALiveRound_IsSavedOnceItsTimeIsUp(int secondsLeft, bool isSaved)
    {
        string[] names = ["Kiln Hound", "Cinderling", "Storm Heron", "Grave Adder", "Handcart Trader"];
        // Five cards six times each are 30, and all of them go into the deck below.
        ArchetypeID[] cards = [.. names.SelectMany(static name => Enumerable.Repeat(idOf(name), 6))];
        var run = new TournamentEntryID(Guid.NewGuid());
        // Measured from the server's clock. With 0 seconds the time is up before the editor has
        // opened, with 90 it outlasts the test.
        var due = new DeckDueData(SessionProvider.Find().ServerTimeNow + TimeSpan.FromSeconds(secondsLeft), new(new TournamentID(Guid.NewGuid()), run));
        var model = new EditDeckFromTournament(run, DeckConstants.Draft.DeckFormatID, isDraft: true, deck => new Kept(deck, sent), due);
        var pool = new SerializableDeck { Piles = { ["GeneralPile"] = [], ["LimitedCollectionPile"] = cards } };
        CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(DeckBuilderConfig.Mode.Event, VantrelDecks.Create(pool), model)));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DeckBuilder, HeadlessGame.FrameTime);
        game.Settle();
        // A colon is how a running clock is told from one that is empty. It shows only while time
        // is left.
        Assert.Equal(
            !isSaved,
            game.All<CountdownTimerRenderer>("Screen").Any(static clock => clock.ActiveAndEnabled && clock.GetComponent<Text>()!.Value.Contains(':')));

        Assert.All(cards, card => Assert.True(model.MoveToDeck(card)));
        model.RunManaWizard();
        // The deck needs its power to be legal, so this comes after the wizard and before the
        // frames in which it may be saved.
        Assert.True(OpenDeck.Find()!.IsLegal);
        game.Settle();
        // Nobody presses save. With the time up, the deck has been sent exactly once and nothing
        // is left unsaved; otherwise nothing was sent and the changes are still open.
        Assert.Equal((isSaved ? 1 : 0, !isSaved), (sent.Count, model.Composition.GetOne<OpenDeck>().UnsavedChanges));
    }

    [Fact]
    public void BetweenTwoGames_CardsOnlyChangePlaces()
    {
        var (hound, heron) = (idOf("Kiln Hound"), idOf("Storm Heron"));
        var model = new EditSidedeck(new GameID(Guid.NewGuid()), "Ruvavo");
        model.Load(VantrelDecks.Create(new SerializableDeck { Piles = { ["GeneralPile"] = [hound, hound], ["SideboardPile"] = [heron] } }));
        // The calls run from left to right: the only heron goes in, a hound goes out, and a second
        // heron doesn't exist. The wizard has nothing to add, as no cards may come from outside
        // the two piles.
        Assert.Equal(
            [true, true, false, false], new[] { model.MoveToDeck(heron), model.MoveFromDeck(hound), model.MoveToDeck(heron), model.ManaWizardWouldModify() });
        var deck = model.AsSerializableDeck();
        Assert.Equal((true, true), (deck.Piles["GeneralPile"].ToHashSet().SetEquals([hound, heron]), deck.Piles["SideboardPile"].SequenceEqual([hound])));
    }

    private static ArchetypeID idOf(string name) => Archetypes.Find().All.Values.First(card =>
        card.TryGetOne<NameLookup>()?.Name == name && ArchetypeUtil.GetCardType(card) is { IsPremium: false }).ArchetypeID;

    /// <summary>Stands for a server that takes every deck.</summary>
    private sealed class Kept(SerializableDeck deck, List<SerializableDeck> sent) : DeckSaveRequest(deck)
    {
        /// <summary>
        /// Finishes within the call itself, so a save is complete without an answer from anywhere.
        /// </summary>
        protected override void sendRequest()
        {
            sent.Add(deck);
            finish(deck, []);
        }
    }
}
