using vantrel.cards;
using vantrel.decks.model;
using vantrel.decks.select;
using vrk.core.commands;
using vrk.core.data.composition;
using vrk.core.decks;
using vrk.core.services;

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
        made.DeckID = SerializableDeck.EMPTY_DECKID;
        made.Name = "Mine";
        var save = new SaveDeckToServer(made);
        CommandUtil.Execute(save);
        game.WaitForThreads(() => save.Completed);
        var id = save.SavedDeck!.DeckID;
        Assert.Equal("Mine", decks.All[id].Name);
        Assert.False(Finder.FindOrThrow<LocalDeckListViewState>().HasDeckEverBeenSeen(id));
        Assert.Equal(id, Finder.FindOrThrow<CloudPrefsDeckOrder>().DeckIDs[0]);
        Assert.Equal(id, Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>().GetDeckByFlavor("Ruvavo"));

        made.Name = "A name that is much too long for a deck";
        var refused = new SaveDeckToServer(made);
        CommandUtil.Execute(refused);
        game.WaitForThreads(() => refused.Completed);
        Assert.False(refused.Success);

        var delete = new DeleteDeckFromServer(id);
        CommandUtil.Execute(delete);
        game.WaitForThreads(() => delete.Completed);
        Assert.Equal((true, 5), (delete.Success, decks.All.Count));
    }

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
