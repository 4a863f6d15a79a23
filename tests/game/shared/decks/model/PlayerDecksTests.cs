/*
 * Plays a signed-in game against the local server to follow decks as they are saved, judged and
 * deleted, and tests two helpers of the deck screens. Commands finish on other threads, so the
 * local function run waits for them before anything is checked. One deck object is changed and
 * saved again and again, and its ID decides whether the server makes a new deck. The remaining
 * tests cover the cards left over while a deck is built and the names given to copies.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.decks.select;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.decks;

namespace vantrel.tests.decks.model;

/// <summary>Decks between the game and the local server.</summary>
public sealed class PlayerDecksTests
{
    [Fact]
    public void NewPlayer_HasFiveDecks_AndKeepsWhatTheyMake()
    {
        using var game = new SignedInGame("new-player");
        var decks = Decks.Find();
        Assert.Equal(5, decks.All.Count);
        var deck = decks.All.Values.First();
        Assert.NotEqual("", deck.GetOne<NameLookup>().Name);
        Assert.NotEqual("", deck.GetOne<ImageLookup>().ImageName);
        Assert.InRange(deck.GetOne<ColorsData>().Count, 1, 2);
        Assert.Equal(5, VantrelDecks.GetDecksForFlavor("Expedition").Count);

        var made = deck.ToSerializableDeck();
        // With the empty ID the server stores a new deck and gives it an ID. Keeping the old one
        // would name the starter deck instead.
        made.DeckID = SerializableDeck.EMPTY_DECKID;
        made.Name = "Mine";
        var save = run(new SaveDeckToServer(made));
        var id = save.SavedDeck!.DeckID;
        Assert.Equal("Mine", decks.All[id].Name);
        // A newly made deck counts as unseen, goes to the front of the order and becomes the
        // preferred deck of its flavor.
        Assert.False(Finder.FindOrThrow<LocalDeckListViewState>().HasDeckEverBeenSeen(id));
        Assert.Equal(id, Finder.FindOrThrow<CloudPrefsDeckOrder>().DeckIDs[0]);
        Assert.Equal(id, Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>().GetDeckByFlavor("Ruvavo"));

        // A deck that is only shown, as of a run or an opponent, is remembered nowhere: in some years that would be thousands.
        made.DeckID = new DeckID(Guid.NewGuid());
        Assert.True(Finder.FindOrThrow<LocalDeckListViewState>().HasDeckEverBeenSeen(decks.Create(made).DeckID));
        Assert.Equal(id, Finder.FindOrThrow<CloudPrefsDeckOrder>().DeckIDs[0]);
        // The ID was changed for the shown deck above, so it is emptied again for the saves that
        // follow to make new decks.
        made.DeckID = SerializableDeck.EMPTY_DECKID;

        Assert.Equal([("Ruvavo", true), ("Expedition", true)], save.Validation.Select(static result => (result.FormatName, result.Valid)));
        made.Name = "A name that is much too long for a deck";
        Assert.False(run(new SaveDeckToServer(made)).Success);

        // The server keeps it, but says what the client finds as well.
        var unowned = Archetypes.Find().All.Values.First(static card =>
            card.GetAttribute(VantrelAttributes.Rarity).Value == Rarities.Rare && Collection.Find().GetTotalCount(card.ArchetypeID) == 0).ArchetypeID;
        made.Name = "Small";
        // Fifty cards and one the player does not own make 51, too few for the format. The deck
        // thus has two faults, and server and client must both find them.
        made.Piles["GeneralPile"] = [.. made.Piles["GeneralPile"].TakeLast(50), unowned];
        var small = run(new SaveDeckToServer(made));
        var kept = decks.All[small.SavedDeck!.DeckID];
        Assert.Equal(["MinSize", "UnownedCards"], small.Validation[0].Results.Select(static fault => fault.FailureType.ToString()));
        Assert.False(Finder.FindOrThrow<DeckValidationProvider>().Allows(kept, DeckConstants.Default.DeckFormatID, out var errors));
        Assert.Equal([1, 4], errors.Select(static error => error.ErrorCode));
        // The faulty deck was saved last but has not taken the place of the valid one as
        // preferred.
        Assert.Equal(id, Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>().GetDeckByFlavor("Ruvavo"));
        Assert.True(run(new DeleteDeckFromServer(kept.DeckID)).Success);

        // A tuple is evaluated from left to right, so the count is read after the deletion: the
        // five starter decks remain.
        Assert.Equal((true, 5), (run(new DeleteDeckFromServer(id)).Success, decks.All.Count));

        T run<T>(T command)
            where T : Command
        {
            CommandUtil.Execute(command);
            game.WaitForThreads(() => command.Completed);
            return command;
        }
    }

    [Fact]
    public void CardsInUse_AreNotLeft()
    {
        using var game = new SignedInGame();
        var (mana, deck) = (new BasicMana(), new ArchetypeStacks(ArchetypeSourceData.Sources.Deck, combinePremiums: true));
        var left = new RemainingStacks(new CollectionStacks(mana), mana, deck);
        // The upper bound passes over basic mana, whose count is ARBITRARY_MANA_MAX, and finds a
        // card owned in a small number.
        var (card, owned) = left.Counts.First(static count => count.Value is > 0 and < 10);
        var version = left.CountsVersion;
        // Using one more than is owned leaves owned - (owned + 1) = -1. The count is not cut off
        // at zero, and the changed version tells that counts must be read again.
        deck.SetCount(card, owned + 1);
        Assert.NotEqual(version, left.CountsVersion);
        Assert.Equal((-1, -1), (left.Counts[card], left.StacksByArchID[card].Count));
        Assert.Equal(DeckConstants.ARBITRARY_MANA_MAX, left.Counts[mana.NonPremium.Values.First()[0]]);
    }

    /// <summary>
    /// A number in brackets is raised until the name is free, and what follows it is dropped:
    /// "Tides (5) copy" becomes "Tides (6)". 99999999999 does not fit an int, so it stays part of
    /// the name and "(2)" is added. Splitting an empty list of others gives one empty name, which
    /// matches none of these.
    /// </summary>
    [Theory]
    [InlineData("Tides", "Tides", "Tides (2)")]
    [InlineData("Tides", "Tides,Tides (2)", "Tides (3)")]
    [InlineData("Tides (2)", "", "Tides (3)")]
    [InlineData("Tides(2)", "", "Tides (3)")]
    [InlineData("Tides   ", "", "Tides (2)")]
    [InlineData("Tides (5) copy", "", "Tides (6)")]
    [InlineData("Tides (99999999999)", "", "Tides (99999999999) (2)")]
    public void Copy_HasANameOfItsOwn(string name, string others, string expected) =>
        Assert.Equal(expected, DeckNameUtil.CloneName(name, others.Split(',').ToHashSet()));
}
