/*
 * Saves a nameless deck of three colours in a German game, and checks that the server takes the
 * name which the game has made up and shortened for it.
 */
using vantrel.deckEditor.save;
using vantrel.decks.edit;
using vrk.core.archetypes;

namespace vantrel.tests.deckEditor;

/// <summary>Decks that the game names itself, in languages whose words are long.</summary>
public sealed class LongDeckNamesTests
{
    [Fact]
    public void UnnamedDeckOfThreeColours_CanBeSaved()
    {
        using var game = new SignedInGame(language: "de-DE");
        var model = new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, deck: null, "Ruvavo").Model;
        // Cards can share a name, so one of each is kept: three cards, ten copies apiece.
        model.SetDeckCounts(Archetypes.Find().All.Values
            .Where(static card => card.TryGetOne<NameLookup>()?.Name is "Schildschwester" or "Pfützengeist" or "Grabnatter")
            .DistinctBy(static card => card.GetOne<NameLookup>().Name)
            .ToDictionary(static card => card.ArchetypeID, static _ => 10));

        var save = new SaveDeck(model);
        CommandUtil.Execute(save);
        game.WaitForThreads(() => save.Completed);
        Assert.True(save.Success);
        // The name has 30 characters, the ellipsis included, which leaves one letter of the third
        // colour.
        Assert.Equal("Gerechtigkeit, Urgewalt und S…", model.Composition.GetOne<DeckName>().Name);
    }
}
