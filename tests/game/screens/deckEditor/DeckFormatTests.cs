/*
 * Checks two limits of deck formats in a signed-in game. One test fills the collection with decks
 * of one format and reads from the deck editor whether another deck may still be converted to it.
 * The other has the server validate decks of two sizes and compares its limit with the client's
 * constant. The first hands its decks straight to the session, while the second needs the server's
 * answers.
 */
using vantrel.cards.archetypes;
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.attributes;
using vrk.core.decks;
using vrk.core.decks.messages;
using vrk.core.ids;
using vrk.engine.ui;

namespace vantrel.tests.deckEditor;

public sealed class DeckFormatTests
{
    /// <summary>
    /// With 60 other Expedition decks the button is off and its tip says why; with 1 it is on.
    /// </summary>
    [Theory]
    [InlineData(60, "You have no room for another Expedition deck.")]
    [InlineData(1, "Change the format")]
    public void Deck_ChangesItsFormat_OnlyWhereThereIsRoom(int others, string tip)
    {
        using var game = new SignedInGame("half-a-deck", "Landing");
        // Chosen before the loop adds its decks, as the last key could be one of theirs
        // afterwards.
        var mine = Decks.Find().All.Keys.Last();
        var expedition = new MutableAttributes();
        expedition.SetAttribute(VantrelAttributes.DeckFormatFlavors, ["Expedition"]);

        for (var i = 0; i < others; i++)
        {
            var id = new DeckID(Guid.NewGuid());
            var deck = new SerializableDeck { DeckID = id, Name = $"Deck {i}", Attributes = expedition.AsReadOnly, Piles = { ["GeneralPile"] = [] } };
            SessionProvider.Find().DispatchOfflineMessage(new DeckSaved { DeckID = id, Deck = deck }, sanitize: false);
        }

        game.RunFrames(2);
        CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, Decks.Find().All[mine], "Ruvavo")));
        game.WaitForThreads(() => game.All<Button>("Convert").Count > 0);
        game.Settle();
        var convert = game.Find<Button>("Convert");
        Assert.Equal(others < 60, convert.Interactable);
        // The pointer only rests on the button, since the test wants its tip and no conversion.
        game.Input.MoveMouse(game.Input.PointOf(convert));
        game.RunFrames(20);
        Assert.Contains(tip, game.Texts());
    }

    /// <summary>The deck editor counts up to a limit of its own, and the server lets nobody play with less than its own.</summary>
    [Fact]
    public void SmallestDeck_IsTheSameForTheServer()
    {
        using var game = new SignedInGame();
        var stone = ArchetypeUtil.GetArchetypeCardsFromName("Stone of Fire")![0].ArchetypeID;
        var least = DeckConstants.Default.MinDeckCount;
        // Both sides are tried, so that the limit is exact: one card fewer fails for its size, the
        // constant itself doesn't.
        Assert.True(isTooSmall(least - 1) && !isTooSmall(least), $"{least} cards, as DeckConstants has it, aren't the fewest of the server's DeckFormat.");

        bool isTooSmall(int cards)
        {
            var attributes = new MutableAttributes();
            attributes.SetAttribute(VantrelAttributes.DeckFormatFlavors, [DeckFormatData.DefaultDeckFlavor]);
            var pile = Enumerable.Repeat(stone, cards).ToArray();
            var deck = new SerializableDeck { Name = "Stones", Attributes = attributes.AsReadOnly, Piles = { ["GeneralPile"] = pile } };
            var saved = new WriteToSessionAndAwaitResponse<DeckSaved>(SessionProvider.Find(), new SaveDeck(deck));
            CommandUtil.Execute(saved);
            game.WaitForThreads(() => saved.Response is not null);
            // Only MinSize counts, so whatever else the server finds wrong with a pile of one card
            // doesn't matter. Single throws unless there is exactly one validation result.
            return saved.Response!.ValidationResults.Single().Results.Any(static fault => fault.FailureType == ValidationFailureType.MinSize);
        }
    }
}
