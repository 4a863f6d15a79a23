/*
 * Runs pasted deck lists through ImportSharedDeckCommand in a signed-in game and reads the result
 * back as piles, name and flavors; one test goes the other way and exports the collection. Each
 * import executes the command and settles the game before it looks at ImportedDeck, which is null
 * for a list that is refused. xUnit builds the class, and with it the game, anew for each case and
 * disposes it afterwards.
 */
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.decks.text;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.decks.messages;

namespace vantrel.tests.decks.text;

/// <summary>Deck lists that players paste. They own the cards of the starter decks.</summary>
public sealed class DeckListTests : IDisposable
{
    private readonly SignedInGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Set and number decide the card, not its name: "2 whatever (Set1 #1)" gives 2x1. Counts that
    /// are too high are cut down, 99 to 4 for card 10 and 2000000000 to 150 for card 1, and a line
    /// with -3 is dropped while the rest stays. Loose words after the cards, an unknown set or a
    /// market without a main pile refuse the whole list.
    /// </summary>
    [Theory]
    [InlineData("4 Kiln Hound (Set1 #10)\r\n2 whatever (Set1 #1)<br>1 x (Set1 #7)", "4x10 2x1 1x7")]
    [InlineData("FORMAT:Expedition\n\n 3 Kiln 9 Hound (Set1 #10)\r---MARKET---\n1 x (Set1 #7)", "3x10 | 1x7")]
    [InlineData("3 old number (Set0 #10)", "3x10")]
    [InlineData("2000000000 Stone (Set1 #1)", "150x1")]
    [InlineData("99 Hound (Set1 #10)", "4x10")]
    [InlineData("-3 Hound (Set1 #10)\n1 x (Set1 #7)", "1x7")]
    [InlineData("1 x (Set1 #7)\nand some words", null)]
    [InlineData("1 nobody knows it (Set77 #7)", null)]
    [InlineData("---MARKET---\n1 x (Set1 #7)", null)]
    [InlineData("hello", null)]
    [InlineData("", null)]
    public void List_BecomesADeck_OrNone(string text, string? expected)
    {
        var import = new ImportSharedDeckCommand(new CollectionStacks(new BasicMana()), text);
        CommandUtil.Execute(import);
        game.Settle();
        // Empty piles are left out, so a deck without a market has no trailing bar. A refused list
        // is compared as null, which keeps it apart from a deck without cards.
        Assert.Equal(expected, import.ImportedDeck is { } deck
            ? string.Join(" | ", deck.Piles.Values.Select(pile => string.Join(' ', pile.Select(card => $"{card.Value}x{numberOf(card.Key)}")))
                .Where(static pile => pile.Length > 0))
            : null);
    }

    /// <summary>
    /// A first line with brackets or a "#2" is still a name, because it isn't a complete card line.
    /// FORMAT and PICTURE lines are not taken for names.
    /// </summary>
    [Theory]
    [InlineData("Hounds (all of them)\nFORMAT:Expedition\n4 Kiln Hound (Set1 #10)", "Hounds (all of them)")]
    [InlineData("Hound #2\nPICTURE:34fa879c-28a5-4767-83ae-ce4b37424c15\n4 Kiln Hound (Set1 #10)", "Hound #2")]
    [InlineData("Hounds at Midnight\n4 Kiln Hound (Set1 #10)", "Hounds at Midnight")]
    [InlineData("4 Kiln Hound (Set1 #10)", "Pasted deck")]
    public void Deck_IsCalledWhatStandsAboveTheList(string text, string name)
    {
        var import = new ImportSharedDeckCommand(new CollectionStacks(new BasicMana()), text);
        CommandUtil.Execute(import);
        game.Settle();
        Assert.Equal(name, import.ImportedDeck?.GetOne<DeckNameData>().Name);
    }

    /// <summary>Nobody has to leave their ladder for a friend's deck. Cards of the third set aren't for Expedition.</summary>
    [Theory]
    [InlineData("FORMAT:Ruvavo\n4 Kiln Hound (Set1 #10)", "Ruvavo Expedition")]
    [InlineData("FORMAT:Ruvavo\n4 Kiln Hound (Set1 #10)\n1 x (Set3 #1)", "Ruvavo")]
    [InlineData("FORMAT:Expedition\n4 Kiln Hound (Set1 #10)", "Expedition")]
    public void Deck_IsForEveryWayToPlay_ThatAllowsItsCards(string text, string flavors)
    {
        var import = new ImportSharedDeckCommand(new CollectionStacks(new BasicMana()), text);
        CommandUtil.Execute(import);
        game.Settle();
        Assert.Equal(flavors, string.Join(' ', DeckFlavors.Of(import.ImportedDeck!)));
    }

    /// <summary>The server refuses a deck if one of its ways to play has as many as there can be.</summary>
    [Fact]
    public void Deck_IsForWaysToPlay_ThatHaveRoom()
    {
        // Filling up until HasRoom says no keeps the limit's number out of the test. Each round
        // needs a new ID, so that it adds a deck.
        while (DeckFlavors.HasRoom("Expedition", deck: null))
        {
            var id = new DeckID(Guid.NewGuid());
            var other = new SerializableDeck { DeckID = id, Attributes = new([VantrelAttributes.DeckFormatFlavors.Factory(["Expedition"])]) };
            // The loop ends only if the session takes this message in and the deck counts for
            // Expedition.
            SessionProvider.Find().DispatchOfflineMessage(new DeckSaved { DeckID = id, Deck = other }, sanitize: false);
        }

        var import = new ImportSharedDeckCommand(new CollectionStacks(new BasicMana()), "FORMAT:Ruvavo\n4 Kiln Hound (Set1 #10)");
        CommandUtil.Execute(import);
        game.Settle();
        // The same list gives "Ruvavo Expedition" in the test above, while there is room.
        Assert.Equal(["Ruvavo"], DeckFlavors.Of(import.ImportedDeck!));
    }

    [Fact]
    public void Collection_BecomesAList()
    {
        var export = new ExportCollectionCards();
        CommandUtil.Execute(export);
        Assert.Contains("4 Kiln Hound (Set1 #10)", export.ExportString!.Split(Environment.NewLine));
    }

    /// <summary>
    /// The set is dropped here, so the expected texts compare numbers only.
    /// </summary>
    private static int numberOf(ArchetypeID card) => Archetypes.Find().All[card].GetOne<CardTypeData>().CardNumber;
}
