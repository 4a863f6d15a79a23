/*
 * Checks the Decks service and the commands that save and delete decks, with a FakeSession in
 * place of the server. The constructor adds the services, connects the session and requests the
 * decks, so each test starts while that request awaits its answer. Tests then play the server
 * through Receive and look at the decks, at the commands or at what the session has written. The
 * helpers id and deck build matching data from a small number.
 */
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.decks.messages;
using vrk.testing;

namespace vrk.core.tests.decks;

public sealed class DecksTests : IDisposable
{
    private static readonly ArchetypeID card = new("00000000-0000-0000-0000-00000000000a");

    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly Decks decks;

    public DecksTests()
    {
        session = game.AddService<FakeSession>();
        game.AddService<CommandExecutor>();
        decks = game.AddService<Decks>();
        decks.SetFactory(new Factory());
        game.RunFrame();
        session.Connect();
        decks.Request();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Decks_FollowTheServer_AndStayTheSameObjects()
    {
        // A saved deck that arrives before the first list is dropped, or it would show up as the
        // only one.
        session.Receive(new DeckSaved { DeckID = id(1), Deck = deck(1, "too early") });
        Assert.Empty(decks.All);

        session.Receive(new OnlineDecksFound { Decks = [deck(1, "Tides"), deck(2, "Ashes")] });
        var (first, version) = (decks.All[id(1)], decks.All[id(1)].Version);
        session.Receive(new DeckSaved { DeckID = id(1), Deck = deck(1, "High Tides") });
        session.Receive(new DeckSaved { DeckID = id(3), Deck = deck(3, "New") });
        session.Receive(new DeckDeleted { DeckID = id(2) });
        // A further list, here without decks, does not replace what is already there.
        session.Receive(new OnlineDecksFound());
        Assert.Equal(["High Tides", "New"], decks.All.Values.Select(static deck => deck.Name));
        // A renamed deck is updated in place, so whoever holds the object sees the new name and
        // can tell by its version.
        Assert.Same(first, decks.All[id(1)]);
        Assert.NotEqual(version, first.Version);

        session.Disconnect();
        Assert.Equal((false, 0), (decks.Initialized, decks.All.Count));
    }

    /// <summary>The sign-in waits for them.</summary>
    [Fact]
    public void DecksThatCannotBeHad_AreAskedForAgain()
    {
        game.ExpectsErrors = true;
        // The first request may already be among the written messages, so only a rise above this
        // count proves a second one.
        var asked = session.Written.Count;
        session.Receive(new DeckRetrievalFailed());
        game.RunUntil(() => session.Written.Count > asked);
        session.Receive(new OnlineDecksFound { Decks = [deck(1, "Tides")] });
        Assert.True(decks.Initialized);
    }

    /// <summary>Answers for other decks, which are saved at the same time, don't count.</summary>
    [Theory]
    [InlineData(0, 4, true)]
    [InlineData(0, 0, false)]
    [InlineData(1, 1, true)]
    [InlineData(1, 1, false)]
    public void Save_EndsWithItsOwnAnswer(int saved, int answered, bool isGranted)
    {
        session.Receive(new OnlineDecksFound { Decks = [deck(1, "Tides"), deck(2, "Ashes")] });
        // A deck saved under number 0 may come back under a new ID, as in the row 0, 4, while a
        // refusal repeats the 0. Decks that have an ID are answered under the same one.
        var save = new SaveDeckToServer(deck(saved, "Mine"));
        CommandUtil.Execute(save);
        // Both a success and a failure for deck 2 arrive first, and a frame runs so that the
        // command could react to them; it must still be waiting.
        session.Receive(new DeckSaved { DeckID = id(2), Deck = deck(2, "Ashes") });
        session.Receive(new DeckSaveFailed { DeckID = id(2) });
        game.RunFrame();
        Assert.False(save.Completed);

        session.Receive(isGranted ? new DeckSaved { DeckID = id(answered), Deck = deck(answered, "Mine") } : new DeckSaveFailed { DeckID = id(answered) });
        game.RunFrame();
        Assert.Equal((true, isGranted, isGranted ? id(answered) : null), (save.Completed, save.Success, save.SavedDeck?.DeckID));
        // A deck joins the collection only when the server has granted it; a refused save leaves
        // no trace there.
        Assert.Equal(isGranted, decks.All.Values.Any(static deck => deck.Name == "Mine"));
    }

    [Fact]
    public void Delete_EndsWithTheSessionToo()
    {
        game.ExpectsErrors = true;
        var delete = new DeleteDeckFromServer(id(1));
        CommandUtil.Execute(delete);
        // No answer to the deletion ever arrives, so the lost session is what completes the
        // command, as failed.
        session.Disconnect();
        game.RunFrame();
        Assert.Equal((true, false), (delete.Completed, delete.Success));
    }

    [Fact]
    public void Deck_TravelsAsItCame()
    {
        // The component counts copies, while the serializable deck lists them: two equal entries
        // become a count of 2 and then two entries again.
        var travelled = new DeckComponent(deck(1, "Tides")).ToSerializableDeck();
        Assert.Equal([card, card], travelled.Piles["GeneralPile"]);
        Assert.Equal(2, new DeckComponent(travelled).Piles["GeneralPile"][card]);
    }

    [Fact]
    public void Deck_WithoutItsParts_HasEmptyOnes()
    {
        var deck = JSON.Deserialize<SerializableDeck>("""{"deckID": null, "attributes": null}""")!;

        Assert.Equal(
            """{"deckID":"00000000-0000-0000-0000-000000000000","deckName":"","attributes":[],"piles":{}}""", JSON.ToJSON(deck));
    }

    /// <summary>
    /// D12 pads the number to the twelve digits of the last group, so 3 ends in 000000000003.
    /// </summary>
    private static DeckID id(int number) => new($"00000000-0000-0000-0000-{number:D12}");

    /// <summary>
    /// Each call builds a new object, so tests that expect the same deck object cannot pass just
    /// because the same data was sent twice.
    /// </summary>
    private static SerializableDeck deck(int number, string name) => new() { DeckID = id(number), Name = name, Piles = { ["GeneralPile"] = [card, card] } };

    private sealed class Factory : IDeckFactory
    {
        public DeckComponent Create(SerializableDeck deck) => new(deck);

        public void Receive(DeckComponent deck)
        {
        }
    }
}
