/*
 * Checks the pause between two games of a match, in which players may exchange cards with their
 * sideboard and the loser says who begins. Two tests go through it with clients: Ann (seat 0)
 * resigns the first game, both answer or fail to, and the state of the pause is read from
 * Table.Between. The test of small decks calls Sidedecking.Change directly, and the last one
 * resigns a match whose first record has been replaced. Messages are handled while a test goes on,
 * so it waits for a reply or a state before taking a step that depends on it.
 */
using System.Text.Json.Nodes;
using vantrel.server.cards;
using vantrel.server.decks;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;
using vrk.testing;

namespace vantrel.server.tests.matches.live;

/// <summary>Two players between two games of a match.</summary>
public sealed class SidedeckingTests
{
    /// <summary>Whoever has lost says who begins. Nobody plays on with other cards than they had, or waits for ever.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public async Task DecksChange_ButNotTheirCards(bool bothAnswer, bool machineSleeps)
    {
        // Time stands still until the test moves it, so the ten minutes run out exactly where the
        // test wants it.
        var clock = new StoppedClock();
        using var server = LocalServer.Start(
            new() { Time = clock, SidedeckTime = TimeSpan.FromMinutes(10), LongestWay = TimeSpan.FromSeconds(3), IsPlayersOwn = machineSleeps });
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        // Ann gets two copies of 1.67 in her sideboard to exchange, and two heroes that must be
        // found again in the next game.
        var game = server.BeginMatch("ann", "7 kindling;sideboard=2x1.67;hero=1.7,7.1 high-water", "ben", winsNeeded: 2).ToString();

        foreach (var player in new[] { ann, ben })
        {
            await player.Say("ReconnectToGame", ("gameID", game));
            await player.HearOf("MatchFound");
            await player.Listen();
        }

        await ann.SayInMatch("ResignGame", ("gameNum", 1));
        var (mine, theirs) = (await ann.ListenFor("VantrelSideboardSelectionRequired"), await ben.ListenFor("VantrelSideboardSelectionRequired"));
        // Ann has resigned, so she is the one marked as loser, and her word on who begins counts.
        Assert.Equal((true, false), ((bool)mine["loser"]!, (bool)theirs["loser"]!));

        // Nobody has to decide anything in the game any more.
        Assert.Equal(2, ann.Others.Count(static told => told == "SetRate"));

        // One card for another of the sideboard, and then one too many.
        var deck = mine["deckOption"]!.DeepClone();
        var (main, side) = (deck["piles"]!["GeneralPile"]!.AsArray(), deck["piles"]!["SideboardPile"]!.AsArray());
        // Both are read as text before the exchange. A JsonNode that has a parent can't be put in
        // a second place, but a text becomes a new node.
        var (first, other) = ((string)main[0]!, (string)side[0]!);
        (main[0], side[0]) = (other, first);
        // A copy is sent, because the same tree is changed again below.
        await ann.SayInMatch("SideboardSelectionDeckSaved", ("deck", deck.DeepClone()), ("counter", (int)mine["counter"]!));
        await ann.HearOf("SideboardSaved");
        // This copy comes on top and no card leaves for it, so the main pile has one more than
        // before while the sideboard stays as it is. The save has to fail.
        main.Add(other);
        await ann.SayInMatch("SideboardSelectionDeckSaved", ("deck", deck.DeepClone()), ("counter", (int)mine["counter"]!));
        Assert.True((bool)(await ann.HearOf("SideboardSaveFailed"))["consistencyFailed"]!);
        // Add has put the card at the end, so this brings back the exchange that was accepted
        // before.
        main.RemoveAt(main.Count - 1);
        await ann.SayInMatch("SideboardSelectionDeckSaved", ("deck", deck), ("counter", (int)mine["counter"]!));
        await ann.HearOf("SideboardSaved");

        // Ann doesn't want to begin, so the first turn goes to seat 1.
        await ann.SayInMatch("SideboardSelection", ("ready", true), ("first", false), ("counter", (int)mine["counter"]!));

        var match = server.Matches.Of(server.Accounts.Find("ann")!)!.Value.Match;

        if (bothAnswer)
        {
            await ben.SayInMatch("SideboardSelection", ("ready", true), ("first", true), ("counter", (int)theirs["counter"]!));
        }
        else
        {
            // Ann's answer has to be with the match before the clock moves, or it could come too
            // late itself.
            await Patience.Until(() => match.Table.Between!.First == 1);

            // What somebody has pressed in time may come late.
            clock.Moved += server.Settings.SidedeckTime + (machineSleeps ? TimeSpan.FromHours(1) : TimeSpan.Zero);
            // The ten minutes are over, and another hour if the machine sleeps. Ben's deck is
            // still taken, since the three seconds of LongestWay haven't been added yet.
            await ben.SayInMatch("SideboardSelectionDeckSaved", ("deck", theirs["deckOption"]!.DeepClone()), ("counter", (int)theirs["counter"]!));
            await ben.HearOf("SideboardSaved");

            // Now the time for late messages is over as well, and the next game has to begin
            // although Ben never said that he is ready.
            clock.Moved += server.Settings.LongestWay;

            // It looks at its clocks whenever something happens.
            match.Post(static () => { });
        }

        // Ann's first question of the next game shows that the pause is over. Before that, the
        // setup could still be that of the first game.
        while (ann.Mirror.Offer?.Name != "MulliganChoiceRequired")
        {
            await ann.HearNext();
        }

        var setup = match.Table.Match.Record.Setup;
        // Seat 1 begins, as Ann wished. One card went out and one came in, so there are still 75,
        // with one of the two copies of 1.67 among them.
        Assert.Equal((1, 75, 1), (setup.First, setup.One.Deck.Count, setup.One.Deck.Count(card => card.Card.ID == Guid.Parse(other))));
        Assert.Equal(2, setup.One.Hero.Count);
        Assert.Empty(server.Complaints);
    }

    /// <summary>Their screen begins anew. Otherwise the next game would begin while they still change their deck.</summary>
    [Fact]
    public async Task WhoeverComesBack_IsNoLongerReady_AndHasTheFirstTurnAgain()
    {
        using var server = LocalServer.Start(new() { SidedeckTime = TimeSpan.FromMinutes(10) });
        using var ben = await Playing.Join(server, "ben", 2);
        // Looked up anew at each call, since the value changes with the match and is null outside
        // the pause.
        Sidedecking? between() => server.Matches.Of(server.Accounts.Find("ben")!)!.Value.Match.Table.Between;

        using (var ann = await Playing.Join(server, "ann", 1))
        {
            var game = server.BeginMatch("ann", "7 kindling high-water", "ben", winsNeeded: 2).ToString();

            foreach (var player in new[] { ann, ben })
            {
                await player.Say("ReconnectToGame", ("gameID", game));
                await player.HearOf("MatchFound");
                await player.Listen();
            }

            await ann.SayInMatch("ResignGame", ("gameNum", 1));
            await ann.ListenFor("VantrelSideboardSelectionRequired");
            await ann.SayInMatch("SideboardSelection", ("ready", true), ("first", false));
            // Her answer has to arrive before the block ends and closes her connection, or there
            // would be nothing to take back.
            await Patience.Until(() => between()!.First == 1);
        }

        using var back = await Playing.Join(server, "ann", 1, situation: null);
        await back.ComeBack();
        await back.ListenFor("VantrelSideboardSelectionRequired");
        // Her wish that Ben begins, 1 until now, is gone, and the first turn is with seat 0 again.
        Assert.Equal(0, between()!.First);

        var deck = (await ben.ListenFor("VantrelSideboardSelectionRequired"))["deckOption"]!.DeepClone();
        await ben.SayInMatch("SideboardSelection", ("ready", true), ("first", true));
        // The reply to this shows that Ben's readiness, sent before it, has been dealt with. Had
        // Ann still counted as ready, the next game would have begun and Between would be null.
        await ben.SayInMatch("SideboardSelectionDeckSaved", ("deck", deck));
        await ben.HearOf("SideboardSaved");
        Assert.NotNull(between());
    }

    /// <summary>Those who play with few cards could otherwise keep only their best ones.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void SmallDeck_DoesNotShrink(int fewer, bool isTaken)
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "full-collection");
        // These are 20 + 5 x 4 = 40 cards, with one more beside them.
        var side = PlayerSetup.Parse("20x1.1,4x1.7,4x1.8,4x1.9,4x1.10,4x1.11;sideboard=1.13", CardSet.Shipped);
        var deck = Sidedecking.DeckOf(side);
        var (main, beside) = (deck.Piles["GeneralPile"], deck.Piles["SideboardPile"]);

        // One card is exchanged in any case.
        deck.Piles["GeneralPile"] = [.. main.SkipLast(1 + fewer), beside[0]];
        // main is still the old list. With fewer = 0, one card goes out and one comes in, which
        // leaves 40. With fewer = 1, two go out for one, which leaves 39, and the change is
        // refused.
        deck.Piles["SideboardPile"] = [.. main.TakeLast(1 + fewer)];
        // The deadline is as late as can be, so time has no part in the result.
        var between = new Sidedecking(new Game(Guid.NewGuid(), []), [null, null], [side, side], 0, new Deadline(new(), DateTimeOffset.MaxValue));
        var result = between.Change(0, deck, DeckFormat.Constructed, server.Accounts.Find("ann")!, server.Cards);
        Assert.Equal(isTaken, result!.Valid);
    }

    /// <summary>Nobody can tell any more what was done in the first game. The match has a result all the same.</summary>
    [Fact]
    public async Task CardsThatChangeMeanwhile_CostNobodyTheMatch()
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "ann", 1, "match-of-three-games");
        await ann.ComeBack();
        var match = server.Matches.Of(server.Accounts.Find("ann")!)!.Value.Match;
        match.Post(() =>
        {
            // Ann counts as the winner of a first game whose record names 30 cards 9.99. When Ben,
            // seat 1, then gives up, the match has to end normally in spite of that record.
            match.Game.Series = match.Game.Series with { Played = 1, Winners = [0], Records = ["7 kindling 30x9.99"] };
            match.Table.ResignMatch(1);
        });
        await ann.ListenToTheEnd();
        Assert.DoesNotContain("ServerCrash", ann.Mirror.Ended!.ToJsonString());
        Assert.Empty(server.Complaints);
    }
}
