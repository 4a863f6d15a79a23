using vantrel.cards.data;
using vantrel.cards.stacks;
using vantrel.deckEditor;
using vantrel.decks.model;
using vantrel.navigation;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.ui.lists;
using vrk.engine.animation;

namespace vantrel.tests.cards.stacks;

public sealed class StackPipListTests
{
    [Fact]
    public void Copies_ShowWhatTheDeckHas_AndWhatThePlayerHas()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.DeckBuilder));
        var model = Finder.FindOrThrow<DeckEditScene>().Model;
        game.WaitForThreads(() => game.All<StackPipList>().Exists(isFull));
        game.Settle();
        var copies = game.All<StackPipList>().Find(isFull)!;
        Assert.Equal("4: 4 used, 4 owned", told());

        model.MoveFromDeck(copies.Model!.ActiveArchetypeID);
        game.Settle();
        Assert.Equal("4: 3 used, 4 owned", told());

        // They have been out of sight, as on another page.
        copies.Object.SetActive(false);
        game.Settle();
        copies.Object.SetActive(true);
        game.Settle();
        Assert.Equal("Used", copies.Object.GetComponentInChildren<Animator>()!.GetState().Name);

        bool isFull(StackPipList shown) =>
            shown.ActiveAndEnabled
                && shown.Model is { } stack
                && model.Deck.CardCounts.GetValueOrDefault(stack.ActiveArchetypeID) == DeckConstants.Default.MaxCardInstancesDefault;

        string told()
        {
            var pips = copies.Object.GetComponentInChildren<ItemList>()!.Data.Cast<PipData>().ToArray();
            return $"{pips.Length}: {pips.Count(static pip => pip.Available)} used, {pips.Count(static pip => pip.Owned)} owned";
        }
    }

    /// <summary>Also if what is too much lies in the market.</summary>
    [Fact]
    public void CardsOfTheDeck_WarnOfCopiesThatThePlayerLacks()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.DeckBuilder));
        var model = Finder.FindOrThrow<DeckEditScene>().Model;
        game.WaitForThreads(() => game.All<MoreItemsThanOwnedIndicator>().Exists(isAll));
        game.Settle();
        var row = game.All<MoreItemsThanOwnedIndicator>().Find(isAll)!;
        var warning = row.Transform.Find("short")!.Object;
        Assert.False(warning.ActiveSelf);

        model.SetMarketCounts(new Dictionary<ArchetypeID, int> { [row.Model!.ActiveArchetypeID] = 1 });
        game.Settle();
        Assert.True(warning.ActiveSelf);

        model.SetMarketCounts(new Dictionary<ArchetypeID, int>());
        game.Settle();
        Assert.False(warning.ActiveSelf);

        bool isAll(MoreItemsThanOwnedIndicator shown) =>
            shown.ActiveAndEnabled && shown.Model is { ActiveArchetypeID: var card } && CardTypeData.Get(shown.Model.RenderComposition) is { IsFreeMana: false }
                && model.Deck.CardCounts.GetValueOrDefault(card) == Collection.Find().GetTotalCount(card);
    }
}
