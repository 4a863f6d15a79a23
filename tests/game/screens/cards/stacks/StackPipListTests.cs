using vantrel.cards.stacks;
using vantrel.deckEditor;
using vantrel.decks.model;
using vantrel.navigation;
using vrk.core.ui.lists;

namespace vantrel.tests.cards.stacks;

public sealed class StackPipListTests
{
    [Fact]
    public void Copies_ShowWhatTheDeckHas_AndWhatThePlayerHas()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.DeckBuilder));
        game.Settle();
        var model = Finder.FindOrThrow<DeckEditScene>().Model;
        var copies = game.All<StackPipList>().Find(shown => shown.ActiveAndEnabled && model.Deck.CardCounts.GetValueOrDefault(shown.Model!.ActiveArchetypeID) == DeckConstants.Default.MaxCardInstancesDefault)!;
        Assert.Equal("4: 4 used, 4 owned", told());

        model.MoveFromDeck(copies.Model!.ActiveArchetypeID);
        game.Settle();
        Assert.Equal("4: 3 used, 4 owned", told());

        string told()
        {
            var pips = copies.Object.GetComponentInChildren<ItemList>()!.Data.Cast<PipData>().ToArray();
            return $"{pips.Length}: {pips.Count(static pip => pip.Available)} used, {pips.Count(static pip => pip.Owned)} owned";
        }
    }
}
