/*
 * Checks how a deck gets its name before it is saved: a number where the name is taken, and a name
 * from its colours where it has none. Each case loads a new deck into the model, runs one command
 * on it and reads the name back.
 */
using vantrel.deckEditor.save;
using vantrel.decks.edit;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.decks.messages;

namespace vantrel.tests.deckEditor;

/// <summary>What decks are called when they are saved.</summary>
public sealed class DeckNamesTests : IDisposable
{
    private readonly SignedInGame game = new();
    /// <summary>
    /// Built after the game, as field initialisers run in the order in which they are written.
    /// </summary>
    private readonly IDeckEditorModel model = new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, deck: null, "Ruvavo").Model;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The number follows the highest in use: Tides and Tides (3) give 4, not 2. Ebb is free
    /// although Ebb (2) exists, and the number behind Long is too big for an int. The last name is
    /// cut from 30 characters to 26, so that it has 30 again with its number.
    /// </summary>
    [Theory]
    [InlineData("Tides", "Tides (4)")]
    [InlineData("Tides (3)", "Tides (3)")]
    [InlineData("Low Water", "Low Water")]
    [InlineData("Ebb", "Ebb")]
    [InlineData("Long", "Long")]
    [InlineData("All that the high water brings", "All that the high water br (2)")]
    public void Name_GetsANumber_IfAnotherDeckHasIt(string name, string expected)
    {
        foreach (var other in new[] { "Tides", "Tides (3)", "Ebb (2)", "Long (99999999999)", "All that the high water brings" })
        {
            var deck = new SerializableDeck { DeckID = new DeckID(Guid.NewGuid()), Name = other };
            SessionProvider.Find().DispatchOfflineMessage(new DeckSaved { DeckID = deck.DeckID, Deck = deck });
        }

        model.Load(deck: null);
        model.Composition.GetOne<DeckName>().Name = name;
        CommandUtil.Execute(new EnsureUniqueDeckName(model));
        Assert.Equal(expected, model.Composition.GetOne<DeckName>().Name);
    }

    [Theory]
    [InlineData("", "My deck")]
    [InlineData("Cinderling", "Fire")]
    [InlineData("Cinderling, Silt Lurker", "Fire and Primal")]
    public void UnnamedDeck_IsNamedAfterItsColours(string cards, string expected)
    {
        model.Load(deck: null);
        // An empty string leaves no entries, hence a deck without cards; otherwise ten copies of
        // each card go in.
        model.SetDeckCounts(cards.Split(", ", StringSplitOptions.RemoveEmptyEntries).ToDictionary(idOf, static _ => 10));
        CommandUtil.Execute(new CheckDefaultDeckName(model));
        Assert.Equal(expected, model.Composition.GetOne<DeckName>().Name);
    }

    /// <summary>
    /// Takes the first card of that name, and throws if there is none.
    /// </summary>
    private static ArchetypeID idOf(string name) => Archetypes.Find().All.Values.First(card => card.TryGetOne<NameLookup>()?.Name == name).ArchetypeID;
}
