/*
 * Signs in to a windowless game, finds a card stack or deck row that fits the case, changes the
 * deck through the model of DeckEditScene and checks what pips, texts and warnings then say. Local
 * predicates such as isFull choose the component by live counts, so a test waits until one fits
 * and keeps it before it alters the model. After each change Settle has to run, since the
 * assertions read what the components have made of it. Every test builds its own SignedInGame and
 * disposes of it at the end.
 */
using vantrel.cards.data;
using vantrel.cards.stacks;
using vantrel.deckEditor;
using vantrel.decks.model;
using vantrel.match.end;
using vantrel.navigation;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.match.selection;
using vrk.core.ui.lists;
using vrk.engine.animation;
using vrk.engine.drawing;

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
        // Kept in a variable because the search can't be repeated: once a copy is moved out, this
        // stack no longer satisfies isFull.
        var copies = game.All<StackPipList>().Find(isFull)!;
        Assert.Equal("4: 4 used, 4 owned", told());

        // Only the deck loses a copy. The collection stays as it was, so "used" falls from 4 to 3
        // while "owned" remains 4.
        model.MoveFromDeck(copies.Model!.ActiveArchetypeID);
        game.Settle();
        Assert.Equal("4: 3 used, 4 owned", told());

        // They have been out of sight, as on another page.
        copies.Object.SetActive(false);
        // Lets the game run while the stack is hidden. Without this it would go off and on again
        // with nothing happening in between.
        game.Settle();
        copies.Object.SetActive(true);
        game.Settle();
        // Three copies are still in the deck, so the pip's animator has to be back in "Used" after
        // it was switched off, though nothing in the model changed.
        Assert.Equal("Used", copies.Object.GetComponentInChildren<Animator>()!.GetState().Name);

        // A card that isn't in the deck counts as 0 here, and a stack without a model is passed
        // over.
        bool isFull(StackPipList shown) =>
            shown.ActiveAndEnabled
                && shown.Model is { } stack
                && model.Deck.CardCounts.GetValueOrDefault(stack.ActiveArchetypeID) == DeckConstants.Default.MaxCardInstancesDefault;

        // Counts the list's data and not what is drawn. Four pips of which three are Available and
        // all are Owned give "4: 3 used, 4 owned".
        string told()
        {
            var pips = copies.Object.GetComponentInChildren<ItemList>()!.Data.Cast<PipData>().ToArray();
            return $"{pips.Length}: {pips.Count(static pip => pip.Available)} used, {pips.Count(static pip => pip.Owned)} owned";
        }
    }

    /// <summary>A friend's list can have cards of which the player has fewer.</summary>
    [Fact]
    public void CardOfWhichTheDeckHasMoreThanThePlayer_SaysHowManyTheyOwn()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.DeckBuilder));
        game.WaitForThreads(() => game.All<StackPipList>().Exists(isRare));
        game.Settle();
        var (copies, model) = (game.All<StackPipList>().Find(isRare)!, Finder.FindOrThrow<DeckEditScene>().Model);
        var card = copies.Model!.ActiveArchetypeID;
        // Works on a copy of the counts, so that the other cards keep theirs. Four is more than
        // the player has, whichever card was found, as isRare lets through only those with one to
        // three copies.
        model.SetDeckCounts(new Dictionary<ArchetypeID, int>(model.Deck.CardCounts) { [card] = 4 });
        game.Settle();
        // The number comes from the collection, since the card found may be one with 1, 2 or 3
        // copies.
        Assert.Equal($"You own {Collection.Find().GetTotalCount(card)}", copies.Object.GetComponentInChildren<Text>()!.Value);

        static bool isRare(StackPipList shown) =>
            shown is { ActiveAndEnabled: true, Model: { } stack } && Collection.Find().GetTotalCount(stack.ActiveArchetypeID) is > 0 and < 4;
    }

    /// <summary>Players build decks with as many stones as they like, but between two games there are only those of the deck.</summary>
    [Theory]
    [InlineData("returning-player", nameof(VtrScenes.DeckBuilder), "As many as you like")]
    [InlineData("match-of-three-games", nameof(VtrScenes.Playmat), "28 of 29")]
    public void Stones_SayHowManyThereAre(string situation, string scene, string words)
    {
        using var game = new SignedInGame(situation, scene);

        if (scene == nameof(VtrScenes.Playmat))
        {
            // The match has to have reached its first choice before the player resigns. Resigning
            // then leads to the screen between two games, where the same steps as in the deck
            // builder can follow.
            game.WaitForThreads(() => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime);
            game.Settle();
            CommandUtil.Execute(new ResignGameCommand());
        }

        game.WaitForThreads(() => game.All<StackPipList>().Count > 0, HeadlessGame.FrameTime, "the cards");
        game.Settle();
        var model = Finder.FindOrThrow<DeckEditScene>().Model;
        var stones = new BasicMana().NonPremium.Values.SelectMany(static cards => cards);
        // First throws if the deck holds no such stone. With one taken out, the two numbers
        // between games have to differ, as in "28 of 29", while the deck builder's words contain
        // no number at all.
        model.MoveFromDeck(stones.First(card => model.Deck.CardCounts.GetValueOrDefault(card) > 0));
        game.Settle();
        // What counts as a stone is decided by the type data of the shown composition, so stacks
        // without a model or without such data are left out.
        var stone = game.All<StackPipList>().Find(static shown =>
            shown.ActiveAndEnabled && shown.Model is { } stack && CardTypeData.Get(stack.RenderComposition) is { IsFreeMana: true })!;
        Assert.Equal(words, stone.Object.GetComponentInChildren<Text>()!.Value);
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
        // Having exactly as many in the deck as the player owns is still fine. The warning begins
        // with one more.
        Assert.False(warning.ActiveSelf);

        // The deck already holds all owned copies, so a single one in the market goes over: with 3
        // owned, 3 in the deck and 1 in the market make 4.
        model.SetMarketCounts(new Dictionary<ArchetypeID, int> { [row.Model!.ActiveArchetypeID] = 1 });
        game.Settle();
        Assert.True(warning.ActiveSelf);

        // An empty dictionary clears the market. The sum is back at what the player owns, and the
        // warning has to go by itself.
        model.SetMarketCounts(new Dictionary<ArchetypeID, int>());
        game.Settle();
        Assert.False(warning.ActiveSelf);

        // Stones are left out, as their number isn't bound to the collection.
        bool isAll(MoreItemsThanOwnedIndicator shown) =>
            shown.ActiveAndEnabled && shown.Model is { ActiveArchetypeID: var card } && CardTypeData.Get(shown.Model.RenderComposition) is { IsFreeMana: false }
                && model.Deck.CardCounts.GetValueOrDefault(card) == Collection.Find().GetTotalCount(card);
    }
}
