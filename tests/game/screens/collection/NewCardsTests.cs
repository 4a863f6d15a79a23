/*
 * Follows what counts as new in a collection, from the player's side and in what is stored. One
 * test filters the list to new cards, opens the first and steps through the rest while the number
 * left goes down, then buys a copy. The other loads marks of seen cards for several views and
 * looks at which are still there when they are written out again.
 */
using vantrel.collection;
using vantrel.tournaments;
using vrk.core.collection;
using vrk.engine.ui;

namespace vantrel.tests.collection;

public sealed class NewCardsTests
{
    /// <summary>The player leafs through what is new. Each card is seen then, but none is left out; a copy that they buy isn't new to them.</summary>
    [Fact]
    public void NewCards_AreLookedAtOneAfterTheOther()
    {
        using var game = new SignedInGame("new-cards", "Collection");
        game.WaitForThreads(() => game.Find<CollectionViewProvider>().IsReady);
        game.RunFrames(3);
        game.Input.Click(game.Find<Button>("new"));
        game.RunFrames(10);
        game.Input.Click(game.All<CardCell>().First(static cell => cell is { ActiveAndEnabled: true, Index: 0 }));
        game.RunFrames(10);

        for (var i = 1; i < 5; i++)
        {
            // Opening a card has already marked it as seen, so five new cards leave 4 in the first
            // round (6 - 1 - 1) and 1 in the last (6 - 4 - 1). The last key press then reaches the
            // fifth card.
            Assert.Contains($"{6 - i - 1} new", game.Texts());
            game.Input.Press(Key.RightArrow);
            game.RunFrames(3);
        }

        // Counted before buying, because the wait below ends when the sum has grown.
        var copies = Collection.Find().CardCounts.Values.Sum(static card => card.Total);
        game.Input.Click(game.Find<Button>("Buy"));
        game.Input.Press(Key.Escape);
        game.WaitForThreads(() => Collection.Find().CardCounts.Values.Sum(static card => card.Total) > copies);
        game.RunFrames(15);
        Assert.Empty(game.Find<CollectionViewProvider>().Shown);
        Assert.DoesNotContain(game.Texts(), static text => text.EndsWith(" new", StringComparison.Ordinal));
    }

    [Fact]
    public void WhatWasSeenOfATournamentsCards_IsKept_WhileThePlayerTakesPart()
    {
        using var game = new SignedInGame("weekend-league", "Landing");
        // A tournament without an entry gives null here and is passed over. First throws if the
        // player takes part in none.
        var run = TournamentsV2Provider.Find().ActiveTournaments.Select(static one => TournamentsV2Provider.Find().GetCurrentEntry(one.TournamentID!)?.PlayerID)
            .First(static run => run is not null);
        var (marks, card) = (Finder.FindOrThrow<LocalCollectionViewProvider>(), Guid.NewGuid());
        string[] views = ["AccountCollection", $"DraftCollection-{Guid.NewGuid()}", $"EventCollection-{Guid.NewGuid()}", $"EventCollection-{run}"];
        marks.DeserializeCloudData($"{{{string.Join(", ", views.Select(view => $"\"{view}\": {{\"1\": [\"{card}\"]}}"))}}}");
        var kept = marks.SerializeCloudData();
        // The account's marks and those of the run in progress stay, while those under freshly
        // made ids are dropped.
        Assert.Equal([true, false, false, true], views.Select(view => kept.Contains(view, StringComparison.Ordinal)));
    }
}
