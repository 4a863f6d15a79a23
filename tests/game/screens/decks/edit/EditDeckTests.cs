/*
 * Drives the model of the deck editor directly, mostly without its screen, against a signed-in
 * game. A test loads a deck or an empty one, moves cards or sets counts, and reads the result from
 * the model and from the data in its composition, such as the open deck and the format. Only the
 * conversion to another format goes through a prompt, which the test answers with a click. Each
 * test has its own game and model.
 */
using vantrel.collection;
using vantrel.decks.commands;
using vantrel.decks.edit;
using vantrel.decks.edit.filters;
using vantrel.decks.edit.lists;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.engine.ui;

namespace vantrel.tests.decks.edit;

/// <summary>A deck while its owner builds it. They own the cards of the starter decks.</summary>
public sealed class EditDeckTests : IDisposable
{
    private readonly SignedInGame game = new();
    /// <summary>
    /// Fields are initialized in the order in which they are written, so the game is already there
    /// when the model is made. Keep it below the game.
    /// </summary>
    private readonly IDeckEditorModel model = new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, deck: null, "Ruvavo").Model;

    private OpenDeck save => model.Composition.GetOne<OpenDeck>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Cards_GoInAndOut_AsOftenAsThePlayerHasThem()
    {
        model.Load(deck: null);
        var card = idOf("Kiln Hound");
        // The moves run one after another while the assertion goes through the sequence: four
        // copies go in, the fifth is refused. The next assertion reads the state that this leaves.
        Assert.Equal([true, true, true, true, false], Enumerable.Range(0, 5).Select(_ => model.MoveToDeck(card)));
        Assert.Equal(("You have no more copies of this card.", 4, true), (model.Refusal, model.Deck.TotalCardCount, save.UnsavedChanges));

        // Whoever wants to see what else there is can build with it too, but no deck has five.
        model.Composition.GetOne<OwnershipData>().DoShowUnownedNonPremiums = true;
        Assert.False(model.MoveToDeck(card));
        Assert.Contains("Kiln Hound", model.Refusal, StringComparison.Ordinal);

        // The heron was never in the deck, so taking it out fails and changes nothing. Only the
        // hound counts: 4 - 1 = 3.
        Assert.Equal((true, false), (model.MoveFromDeck(card), model.MoveFromDeck(idOf("Storm Heron"))));
        Assert.Equal((3, false), (model.Deck.TotalCardCount, model.HasUnownedCards));
    }

    [Fact]
    public void FaultyDeck_CanStillBeChanged_ButGetsNoWorse()
    {
        var cards = new[] { "Kiln Hound", "Cinderling" }.Select(idOf).ToArray();
        model.Load(deck: null);
        // Setting counts doesn't ask the rules that a move asks, so seven copies get in. Another
        // card may still be added, and one of the seven taken out.
        model.SetDeckCounts(new Dictionary<ArchetypeID, int> { [cards[0]] = 7 });
        Assert.True(model.MoveToDeck(cards[1]));
        Assert.True(model.MoveFromDeck(cards[0]));

        // At 150 cards the deck is full. Even a card that it doesn't have yet is refused, and the
        // refusal names the number.
        model.SetDeckCounts(new Dictionary<ArchetypeID, int> { [idOf("Stone of Fire")] = 150 });
        Assert.False(model.MoveToDeck(cards[1]));
        Assert.Contains("150", model.Refusal, StringComparison.Ordinal);
    }

    /// <summary>What is in the market is in no deck beside it. By the older rules only decks with a card that fetches from it have one.</summary>
    [Fact]
    public void Market_HoldsOtherCardsThanTheDeck()
    {
        model.Load(deck: null);
        var hound = idOf("Kiln Hound");
        Assert.Equal([true, false], new[] { hound, hound }.Select(model.MoveToMarket));
        // Evaluated from left to right: the hound is refused by the deck while it lies in the
        // market, and only then leaves it. That also empties the market for the second half of the
        // test.
        Assert.Equal((false, true), (model.MoveToDeck(hound), model.MoveFromMarket(hound)));

        game.Server.SwitchFeature("newmarketrules", open: false);
        // The switch arrives from the server a while later, so the test waits until the model has
        // followed it. The trader then brings the market back.
        game.WaitForThreads(() => !model.IsMarketAvailable());
        Assert.True(model.MoveToDeck(idOf("Handcart Trader")));
        Assert.True(model.IsMarketAvailable());
    }

    [Fact]
    public void StoredDeck_ComesBackAsItWas()
    {
        var deck = Decks.Find().All.Values.First();
        model.Load(deck);
        // Loading alone must not count as a change.
        Assert.False(save.UnsavedChanges);
        var saved = model.AsSerializableDeck();
        Assert.Equal(deck.DeckID, saved.DeckID);
        Assert.Equal(DeckUtil.GetMainDeck(deck).ToArray().Order(), saved.Piles["GeneralPile"].Order());
    }

    [Fact]
    public void Pool_HasWhatThePlayerOwns_InTheOrderOfTheCollection()
    {
        // The index is put in order over several frames. Until that is done the pool can't be
        // compared with the order of the collection.
        for (var index = Finder.FindOrThrow<CardIndex>(); !index.IsOrdered; index.Read(seconds: 1))
        {
            game.RunFrames(1);
        }

        var shown = model.Composition.GetOne<CollectionCards>().Items.Select(static stack => stack.ActiveArchetype).ToArray();
        Assert.NotEmpty(shown);
        // Order is a stable sort, so cards that the comparer holds to be equal stay where they are
        // and can't fail the test.
        Assert.Equal(shown.Order(CollectionComparer.Default), shown);
        Assert.Contains(idOf("Kiln Hound"), shown.Select(static card => card.ArchetypeID));
    }

    [Theory]
    [InlineData("GreenButton", "Expedition", 3)]
    [InlineData("RedButton", "Ruvavo", 5)]
    public void DeckBecomesOneForExpedition_IfThePlayerWantsIt(string answer, string flavor, int left)
    {
        model.Load(deck: null);
        model.SetDeckCounts(new Dictionary<ArchetypeID, int> { [idOf("Kiln Hound")] = 3, [idOf("Nocthaven Whisperer")] = 2 });
        // Cleared after the cards were put in, so that the flag at the end speaks of the
        // conversion alone.
        save.UnsavedChanges = false;
        var format = model.Composition.GetOne<DeckFormatData>();
        var conversion = convert();
        Assert.Contains(game.Texts(), static text => text.Contains("(2):\nNocthaven Whisperer", StringComparison.Ordinal));

        game.Input.Click(game.Find<Button>(answer));
        game.WaitForThreads(() => conversion.Completed);
        // Yes takes out the two Whisperers, 5 - 2 = 3, and leaves unsaved changes. No keeps all
        // five cards, the old flavor and the cleared flag.
        Assert.Equal((flavor, left, flavor == "Expedition"), (format.DeckFlavor, model.Deck.TotalCardCount, save.UnsavedChanges));

        if (flavor == "Expedition")
        {
            convert();
            Assert.Contains("Make it a deck for cards of all sets?", game.Texts());
        }

        // The command gets the moves as delegates and the piles as lists, so whatever it removes
        // goes through the model. It is returned at once, still waiting for the player's answer.
        ConvertDeckFormatCommand convert()
        {
            var command = new ConvertDeckFormatCommand(
                format, save, card => model.MoveFromDeck(card), card => model.MoveFromMarket(card), model.Deck.Items, model.Market.Items);
            CommandUtil.Execute(command);
            game.Settle();
            return command;
        }
    }

    [Fact]
    public void DeckForAllWaysToPlay_CanBecomeOneForExpeditionAlone()
    {
        model.Load(Decks.Find().All.Values.First(static deck => DeckFlavors.Of(deck).Count > 1));
        model.Composition.GetOne<DeckFormatData>().DeckFlavor = "Expedition";
        // The deck is written out and made anew, so the chosen flavor has to be in what would be
        // saved and not only in the editor.
        Assert.Equal(["Expedition"], DeckFlavors.Of(VantrelDecks.Create(model.AsSerializableDeck())));
    }

    /// <summary>
    /// Premium prints share the name of the plain card, so they are left out. A name that no card
    /// has throws here and not later in a test.
    /// </summary>
    private static ArchetypeID idOf(string name) =>
        Archetypes.Find().All.Values.First(card => card.TryGetOne<NameLookup>()?.Name == name
            && vantrel.cards.archetypes.ArchetypeUtil.GetCardType(card) is { IsPremium: false }).ArchetypeID;
}
