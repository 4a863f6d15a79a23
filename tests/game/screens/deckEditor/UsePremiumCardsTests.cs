/*
 * Presses the premium button in the open deck editor once and compares the counts of the general
 * pile before and after, to show that copies are swapped and not added.
 */
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.model;
using vrk.engine.ui;

namespace vantrel.tests.deckEditor;

public sealed class UsePremiumCardsTests : IDisposable
{
    private readonly SignedInGame game = new("half-a-deck", "DeckBuilder");

    public void Dispose() => game.Dispose();

    [Fact]
    public void PremiumCopies_TakeThePlaceOfPlainOnes_OnOnePress()
    {
        var model = Finder.FindOrThrow<DeckEditScene>().Model;
        // Copied into a dictionary, so that the press can't change what it is compared with.
        var before = model.InProgressPiles[DeckConstants.GENERAL_PILE].ToDictionary();
        game.Input.Click(game.Find<Button>("UsePremium"));
        game.Settle();
        var after = model.InProgressPiles[DeckConstants.GENERAL_PILE];
        Assert.Equal(before.Values.Sum(), after.Values.Sum());
        Assert.Equal(3, Assert.Single(after, card => !before.ContainsKey(card.Key)).Value);
        // A card that is new in the pile falls back to its own count and so never differs here.
        // What is left is the one old entry whose count changed, now at 1 beside the 3 new copies.
        Assert.Equal(1, Assert.Single(after, card => before.GetValueOrDefault(card.Key, card.Value) != card.Value).Value);
        Assert.True(model.Composition.GetOne<OpenDeck>().UnsavedChanges);
        Assert.False(game.Find<Button>("UsePremium").ActiveAndEnabled);
    }
}
