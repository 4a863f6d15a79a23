/*
 * Follows players of one local server through entering, drafting, playing, leaving and claiming,
 * and checks runs, balances and notices after it. The constructor puts the clock three days into
 * the weekend league; from there the tests move it themselves and call `Prizes.Settle` where
 * something should fall due. `signIn` makes the account ann in a named situation, `about` and
 * `join` build requests, and `HearOf` awaits the answers by name. Runs are records, so a test
 * changes one through `TournamentRuns.Change` and reads the stored one again to see what the
 * server did.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.conversations.tournaments;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.matches;
using vantrel.server.matches.live;
using vantrel.server.matches.telling;
using vantrel.server.rewards;
using vantrel.server.tournaments;
using vrk.testing;

namespace vantrel.server.tests.tournaments;

public sealed class TournamentTests : IDisposable
{
    private readonly StoppedClock clock = new();
    private readonly LocalServer server;

    /// <summary>
    /// The server has to be there first, because `League` is asked of it. The assignment sets the
    /// distance from now to the wanted moment: one day into the week, the clock would be moved by
    /// two days. `LongestWay` is fixed at three seconds, which `passTime` further down adds to the
    /// time for a pick.
    /// </summary>
    public TournamentTests()
    {
        server = LocalServer.Start(new LocalServerSettings { Time = clock, LongestWay = TimeSpan.FromSeconds(3) });

        // In the middle of the week, whenever the tests run.
        clock.Moved = League.Start + TimeSpan.FromDays(3) - clock.GetUtcNow();
    }

    /// <summary>
    /// Null until the account has been made, by `signIn` or by the test itself.
    /// </summary>
    private Account Player => server.Accounts.Find("ann")!;

    /// <summary>
    /// Looked up again at each use, so after a long jump of the clock it need not be the one that a
    /// run made earlier belongs to.
    /// </summary>
    private HeldTournament League => server.Tournaments.Held.First(static one => one.Of.Name == "weekend-league");

    public void Dispose() => server.Dispose();

    /// <summary>Else clients would ask for other news again and again.</summary>
    [Fact]
    public async Task News_TellOfATournament_WhileItCanBeEntered()
    {
        using var client = await signIn("returning-player");
        // One second before the last start the tile has to be there, and at the very moment of it
        // no longer: the end of the time to enter isn't part of it.
        clock.Moved += League.LastStart - clock.GetUtcNow() - TimeSpan.FromSeconds(1);
        Assert.Contains("QuilByteEventTile", await news(), StringComparison.Ordinal);
        clock.Moved += TimeSpan.FromSeconds(1);
        Assert.DoesNotContain("QuilByteEventTile", await news(), StringComparison.Ordinal);

        async Task<string> news()
        {
            await client.Send("GetQuilBytes", new JsonObject { ["platform"] = "Desktop" });
            return (await client.HearOf("QuilBytesFound")).ToJsonString();
        }
    }

    [Fact]
    public async Task WhoHasMoneyForOneEntry_GetsOne_HoweverOftenHeAsks()
    {
        using var client = await signIn("returning-player");
        // Gives the difference to 500, which is negative for somebody who has more, so that
        // exactly one entry can be paid.
        server.Give("ann", "gold", 500 - Ledger.BalancesOf(Player)[Currency.Gold]);

        for (var i = 0; i < 2; i++)
        {
            // Both requests are sent before an answer is read. The second finds the entry of the
            // first, and is refused for that and not for lack of money.
            await join(client, "VantrelBux");
        }

        Assert.True((bool)(await client.HearOf("TournamentV2Joined"))["Player"]!["Active"]!);
        await client.HearOf("TournamentV2RoundStarted");
        Assert.Equal("tournament.error.already_joined", (string?)(await client.HearOf("JoinTournamentFailed"))["Reason"]!["id"]);
        // A second payment would show here, as would a first one that wasn't taken.
        Assert.Equal(0, Ledger.BalancesOf(Player)[Currency.Gold]);
        Assert.Single(TournamentRuns.Of(Player));
    }

    /// <summary>
    /// The first two currencies can't be used to enter, the third case brings no deck, and the last
    /// can't be paid for. The reason has to tell these apart, so each case spoils one thing and
    /// leaves the rest in order.
    /// </summary>
    [Theory]
    [InlineData("VantrelStones", true, "tournament.error.not_available")]
    [InlineData("", true, "tournament.error.not_available")]
    [InlineData("VantrelBux", false, "tournament.error.invalid_deck")]
    [InlineData("RealCurrency", true, "tournament.error.insufficient_funds")]
    public async Task ARefusal_SaysWhy_AndTakesNothing(string currency, bool hasDeck, string reason)
    {
        using var client = await signIn("returning-player");
        // Read after signing in and before the request, so any difference later comes from the
        // refused entry.
        var gold = Ledger.BalancesOf(Player)[Currency.Gold];

        await join(client, currency, hasDeck);

        Assert.Equal(reason, (string?)(await client.HearOf("JoinTournamentFailed"))["Reason"]!["id"]);
        Assert.Equal(gold, Ledger.BalancesOf(Player)[Currency.Gold]);
        Assert.Empty(TournamentRuns.Of(Player));
    }

    [Fact]
    public async Task PrizesOfARun_AreGivenOnce_AndNotToOthers()
    {
        using var client = await signIn("weekend-league");
        await client.Send("GetTournamentV2Status");
        var entry = (await client.HearOf("TournamentV2Status"))["Entries"]![0]!;
        // The situation brings a run with five wins and two losses that still goes on, so there is
        // something to win but nothing to take yet.
        Assert.Equal((5, 2), ((int)entry["Wins"]!, (int)entry["Losses"]!));
        // What the messages call PlayerID is the ID of the run; `about` puts it back under the
        // same name.
        var run = (string?)entry["PlayerID"];
        var claim = about(run);
        (claim["RoundID"], claim["Selection"]) = ($"{League.RoundID}", new JsonArray());

        // There are none yet, and they must not count as taken.
        await client.Send("ClaimTournamentV2RoundReward", claim.DeepClone());
        // Too early a claim gets no error, but the hint to ask for the status again.
        await client.HearOf("InvalidateTournamentV2Status");

        await client.Send("TournamentV2Resign", about(run));
        Assert.Equal(2, (await client.HearOf("TournamentV2EntryFinished"))["RewardClaim"]!["Prizes"]!.AsArray().Count);
        // The claim is sent twice on purpose: the second answer has to list the same rewards,
        // while the ledger below must have booked them once.
        await client.Send("ClaimTournamentV2RoundReward", claim.DeepClone());
        await client.Send("ClaimTournamentV2RoundReward", claim.DeepClone());
        Assert.Equal(
            (await client.HearOf("TournamentV2RoundRewards"))["ClaimedRewards"]!.ToJsonString(),
            (await client.HearOf("TournamentV2RoundRewards"))["ClaimedRewards"]!.ToJsonString());
        // One kind of chest with one copy. A second booking would raise the amount to 2, and the
        // predicate would match nothing.
        Assert.Single(Ledger.CopiesOf(Player), copies => copies.Amount == 1 && server.Content.Get<Economy>().Chests.ContainsKey(copies.Archetype));

        server.MakeAccount("ben", "secret", "returning-player");
        using var other = await RawClient.SignIn(server, "ben");
        // Ben sends ann's run ID unchanged. Knowing the ID mustn't be enough, and he gets the same
        // answer as for a claim that came too early.
        await other.Send("ClaimTournamentV2RoundReward", claim.DeepClone());
        await other.HearOf("InvalidateTournamentV2Status");
    }

    /// <summary>Otherwise players could enter and leave again and again, for a chest each time.</summary>
    [Theory]
    [InlineData(500)]
    [InlineData(null)]
    public async Task WhoeverLeavesACupBeforeItBegins_GetsBackWhatTheyHavePaid_AndNothingMore(int? paid)
    {
        using var client = await signIn("night-market");
        // The fee is set by hand, to 500 gold or to none, so that both kinds of entry leave in the
        // same state. `Change` returns the stored run, with which the test goes on.
        var run = TournamentRuns.Change(
            Player, Assert.Single(server.Tournaments.RunsOf(Player)), one => one with { Fee = paid is { } gold ? new Money(Currency.Gold, gold) : null });
        // The tournament is looked up by the run, since `about` would otherwise name the weekend
        // league.
        await client.Send("TournamentV2Resign", about($"{run.ID}", server.Tournaments.Find(run)));
        // Whoever gets nothing may have no RewardClaim at all, which counts as an empty list here.
        var prizes = (await client.HearOf("TournamentV2EntryFinished"))["RewardClaim"]?["Prizes"]!.AsArray() ?? [];
        // `SingleOrDefault` throws if there is more than one prize, so a chest besides the fee
        // fails. Without a fee both sides are null.
        Assert.Equal(paid, (int?)prizes.SingleOrDefault()?["rewardAmount"]);
    }

    /// <summary>They have paid for more matches than they got.</summary>
    [Fact]
    public async Task WhileTournamentsAreClosed_NobodyEnters_AndARunThatEndsBringsItsFeeBesides()
    {
        using var client = await signIn("weekend-league");
        var run = Assert.Single(server.Tournaments.RunsOf(Player));
        // The fee belongs to a run that has matches already, so it would not come back if the
        // tournaments were open.
        TournamentRuns.Change(Player, run, static one => one with { Fee = new Money(Currency.Gold, 500) });
        server.SwitchFeature("tournamentsv2", open: false);
        await client.Send("TournamentV2Resign", about($"{run.ID}"));
        var prizes = (await client.HearOf("TournamentV2EntryFinished"))["RewardClaim"]!["Prizes"]!.AsArray();
        // The two prizes that such a run has earned come first, and the fee is the last of the
        // three.
        Assert.Equal((3, 500), (prizes.Count, (int)prizes[^1]!["rewardAmount"]!));
        await join(client, "VantrelBux");
        // Asked after the run has ended, so the refusal comes from the closed feature and not from
        // an entry that still exists.
        Assert.Equal("landing.closed", (string?)(await client.HearOf("JoinTournamentFailed"))["Reason"]!["id"]);
    }

    /// <summary>Otherwise they could leave and enter again until their cards are good.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverLeavesADraftWithOthers_GetsBackWhatTheyHavePaid_UntilTheyHaveACard(bool hasCard)
    {
        using var client = await signIn("night-market");
        var run = Assert.Single(server.Tournaments.RunsOf(Player));
        // The minute lets the round begin; from then on the player sits at a table, with cards on
        // offer.
        clock.Moved += TimeSpan.FromMinutes(1);
        // The client is told beforehand whether leaving would bring the fee back, and what it is
        // told has to agree with what happens.
        Assert.True((bool)(await client.HearOf("TournamentV2RoundStarted"))["Player"]!["Metadata"]!["isPaidBack"]!);
        var offer = (await client.HearOf("DraftStateUpdated"))["State"]!["CurrentSubState"]!["SelectionInfo"]!["Choices"]!.AsArray();

        if (hasCard)
        {
            // Picks through the server's own object instead of a message. The last argument makes
            // the piles out of all picks so far.
            Assert.True(server.TournamentDrafts.Pick(Player, run.ID, (Guid)offer[0]!, static picks => new() { ["GeneralPile"] = [.. picks] }));
            // The first card is the border: the same flag has to turn to false as soon as it is
            // taken.
            Assert.False((bool)(await client.HearOf("TournamentV2PlayerUpdated"))["Player"]!["Metadata"]!["isPaidBack"]!);
        }

        await client.Send("TournamentV2Resign", about($"{run.ID}", server.Tournaments.Find(run)));
        var prize = Assert.Single((await client.HearOf("TournamentV2EntryFinished"))["RewardClaim"]!["Prizes"]!.AsArray())!;
        // Without a card the 500 gold come back. With one the single prize has the amount 1, so
        // the fee isn't in it.
        Assert.Equal(hasCard ? 1 : 500, (int)prize["rewardAmount"]!);
    }

    [Fact]
    public async Task ForAChestThatTheContentHasLost_ThereIsAnotherOne()
    {
        using var client = await signIn("weekend-league");
        var run = Assert.Single(server.Tournaments.RunsOf(Player));
        await client.Send("TournamentV2Resign", about($"{run.ID}"));
        await client.HearOf("TournamentV2EntryFinished");
        // Replaces the prizes after the run has ended but before they are claimed. The new ID
        // belongs to no chest, as if the content had changed in between.
        TournamentRuns.Change(Player, run, static one => one with
        {
            Prizes = [new VantrelCurrencyReward(Currency.Gold, 300), new VantrelChestReward(Guid.NewGuid())],
        });
        var gold = Ledger.BalancesOf(Player)[Currency.Gold];

        var claim = about($"{run.ID}");
        (claim["RoundID"], claim["Selection"]) = ($"{League.RoundID}", new JsonArray());
        await client.Send("ClaimTournamentV2RoundReward", claim);
        // The unknown chest mustn't take the gold down with it: both rewards are in the answer.
        Assert.Equal(2, (await client.HearOf("TournamentV2RoundRewards"))["ClaimedRewards"]!.AsArray().Count);
        Assert.Equal(gold + 300, Ledger.BalancesOf(Player)[Currency.Gold]);
        // A bronze chest takes the place of the unknown one, and opening it shows that the player
        // really has it.
        Assert.NotNull(server.Chests.Open(Player, server.Content.Get<Economy>().ChestOf("bronze").ID));
        Assert.Empty(server.Complaints);
    }

    [Fact]
    public async Task ASealedDeck_IsBuiltOfTheChosenPacks_AndNothingElse()
    {
        using var client = await signIn("sealed-skies");
        await client.Send("GetTournamentV2Status");
        var pending = (await client.HearOf("TournamentV2Status"))["PendingSealedSelections"]![0]!;
        var run = (string?)pending["PlayerID"];
        var held = server.Tournaments.Held.First(static one => one.Of.Name == "sealed-skies");

        // Whoever chooses twice has the first packs.
        for (var i = 0; i < 2; i++)
        {
            // Takes the first selection on the first pass and the second on the next. Both are
            // answered as accepted, so a client that repeats itself isn't stuck.
            var choice = about(run, held);
            (choice["RoundID"], choice["Selection"]) = ($"{held.RoundID}", (string?)pending["Selections"]![i]);
            await client.Send("SelectedSealedForTournamentV2", choice);
            await client.HearOf("TournamentV2SelectionAccepted");
        }

        var pool = Assert.Single(TournamentRuns.Of(Player)).Collection;
        Assert.Equal(6, Assert.Single(TournamentRuns.Of(Player)).Packs.Count);
        // Thirty cards of the pool and fifteen basic power cards make a valid deck of 45.
        await save([.. pool.Take(30), .. Enumerable.Repeat(basic(), 15)]);
        Assert.True((bool)(await client.HearOf("TournamentV2DeckValidationResults"))["ValidationResults"]![0]!["valid"]!);
        // Asks for 31 copies of one card, more than the pool can give, so size alone isn't what
        // makes a deck good.
        await save([.. Enumerable.Repeat(pool[0], 31), .. Enumerable.Repeat(basic(), 15)]);
        await client.HearOf("TournamentV2SaveLimitedDeckError");
        // The deck of 45 is still stored, so the refused one with its 46 cards hasn't overwritten
        // it.
        Assert.Equal(45, Assert.Single(TournamentRuns.Of(Player)).Deck!.Piles["GeneralPile"].Length);

        Guid basic() =>
            server.Cards.Set.Cards.First(static card => card is { Kind: vantrel.server.cards.CardKind.Power, Rarity: vantrel.server.cards.Rarity.Basic }).ID;

        Task save(Guid[] cards)
        {
            var request = about(run, held);
            // Builds the deck in the shape that clients send, with all cards in one pile.
            request["Deck"] = JsonSerializer.SerializeToNode(
                new { deckID = Guid.Empty, deckName = "Mine", attributes = Array.Empty<object>(), piles = new Dictionary<string, Guid[]>
                {
                    ["GeneralPile"] = cards,
                } });
            return client.Send("TournamentV2SaveLimitedDeck", request);
        }
    }

    [Fact]
    public async Task EachPartOfALeague_BringsItsPacksOnce_AndSomeMatches()
    {
        using var client = await signIn("harvest-league");
        var held = server.Tournaments.Held.First(static one => one.Of.Name == "harvest-league");
        var parts = held.Of.League!.IntervalsOf(held);
        // One minute into the second part: the packs of the first two parts can be claimed, those
        // of the third can't.
        clock.Moved += parts[1].Start + TimeSpan.FromMinutes(1) - clock.GetUtcNow();
        await client.Send("GetTournamentV2Status");
        var claims = (await client.HearOf("TournamentV2Status"))["LeagueIntervalClaims"]!.AsArray();
        Assert.Equal([6, 2], claims.Select(static claim => claim!["Prizes"]!.AsArray().Count));
        var run = (string?)claims[0]!["PlayerID"];

        // Takes the second part twice. The repeated claim gets a result as well, but must add no
        // packs.
        foreach (var part in (int[])[0, 1, 1])
        {
            await take(part);
            await client.HearOf("TournamentV2LeagueIntervalClaimResult");
        }

        // The third part hasn't begun, so asking for it brings just the hint to fetch the status
        // again.
        await take(2);
        await client.HearOf("InvalidateTournamentV2Status");
        var taken = Assert.Single(TournamentRuns.Of(Player));
        // Six packs of the first part and two of the second; a double claim would make it ten.
        Assert.Equal(8, taken.Packs.Count);

        // Ten matches by now, and two more that only decide between equals.
        foreach (var (count, isTiebreaker, isLeft) in ((int, bool, bool)[])[(9, false, true), (10, true, true), (11, true, true), (12, true, false)])
        {
            var moment = clock.GetUtcNow().ToUnixTimeMilliseconds();
            var played = taken with { Matches = [.. Enumerable.Range(0, count)
                .Select(i => new TournamentMatch(Guid.NewGuid(), true, Guid.NewGuid(), "", "", moment, moment) { IsTiebreaker = i >= 10 })] };
            // `played` is never stored, the rules are asked directly. After 9 matches the tenth is
            // an ordinary one; after 10 and 11 there is one more, which is a tiebreaker; after 12
            // nothing is left. The flag on the matches from index 10 on tells the rules which of
            // them were tiebreakers.
            Assert.Equal(
                (isTiebreaker, isLeft),
                (held.Of.League.IsTiebreaker(held, played, clock.GetUtcNow()), held.Of.League.HasMatchFor(held, played, clock.GetUtcNow())));
        }

        Task take(int part)
        {
            var claim = about(run, held);
            (claim["RoundID"], claim["IntervalID"]) = ($"{held.RoundID}", $"{parts[part].ID}");
            return client.Send("ClaimTournamentV2LeagueInterval", claim);
        }
    }

    [Fact]
    public async Task WhatAPlayerPicksForATournament_IsTheirDeck()
    {
        using var client = await signIn("quiet-market");
        await client.Send("GetActiveDrafts");
        // The states are keyed by the ID of the run, which the picks have to name again.
        var (run, state) = Assert.Single((await client.HearOf("ActiveDrafts"))["States"]!.AsObject());
        var picks = new List<string>();

        while (picks.Count < 48)
        {
            picks.Add((string)state!["CurrentSubState"]!["SelectionInfo"]!["Choices"]![0]!);
            // Each message carries the new pick and also the whole deck so far, so the pile grows
            // from 1 card to 48.
            await client.Send("DraftSelectionWithDeck", JsonSerializer.SerializeToNode(new
            {
                instanceID = run,
                choices = (string[])[picks[^1]],
                deck = new
                {
                    deckID = Guid.Empty,
                    deckName = "",
                    attributes = Array.Empty<object>(),
                    piles = new { GeneralPile = picks, SideboardPile = Array.Empty<string>() },
                },
            }));
            // After the last pick no further state is awaited; the news that the run has changed
            // comes instead.
            state = picks.Count < 48 ? (await client.HearOf("DraftStateUpdated"))["State"] : null;
        }

        await client.HearOf("TournamentV2PlayerUpdated");

        var built = Assert.Single(TournamentRuns.Of(Player));
        // Collection and deck have to hold the same cards in the same order as they were picked.
        Assert.Equal(picks, built.Collection.Select(static card => $"{card}"));
        Assert.Equal(picks, built.Deck!.Piles["GeneralPile"].Select(static card => $"{card}"));

        // Whoever they meet has picked at the same table.
        Assert.Equal(45, server.TournamentDrafts.SetupAgainst([], built).Other.Deck.Count);

        // If nobody knows any more what was picked there, they play on all the same.
        server.TournamentDrafts.Forget(built);
        // Nothing is said about the size now, just that there is still a deck to play against.
        Assert.NotEmpty(server.TournamentDrafts.SetupAgainst([], built).Other.Deck);
    }

    /// <summary>
    /// Follows one table by the number of cards that ann is offered, which falls by one with each
    /// round. An empty offer means that she has picked and waits for ben. He is in turn on time,
    /// late, away, back and gone.
    /// </summary>
    [Fact]
    public void AtOneTable_NobodyWaitsForOnePlayerForEver()
    {
        var held = server.Tournaments.Held.First(static one => one.Of.Name == "night-market");
        var people = new List<(Account Account, TournamentRun Run)>();

        foreach (var name in (ReadOnlySpan<string>)["ann", "ben"])
        {
            server.MakeAccount(name, "secret", "returning-player");
            people.Add((server.Accounts.Find(name)!, new TournamentRun(Guid.NewGuid(), held.ID, held.Number, held.Of.Name, 1)));
        }

        // Both people come to the same table, so each of them can hold up the other.
        server.TournamentDrafts.Begin(held, people, shard: Guid.NewGuid());
        var (ann, run) = people[0];
        Assert.True(server.TournamentDrafts.Pick(ann, run.ID, offer()[0], static picks => new() { ["GeneralPile"] = [.. picks] }));
        // Ben hasn't chosen yet, so there is nothing to pass on to ann.
        Assert.Empty(offer());

        // What somebody has pressed in time may come late.
        var (ben, other) = people[1];
        // One second before the last moment, which is two seconds after the time for the pick is
        // over. It has to be accepted all the same.
        passTime(seconds: -1);
        var chosen = choiceOf(ben).Choices[^1];
        Assert.True(server.TournamentDrafts.Pick(ben, other.ID, chosen, static picks => new() { ["GeneralPile"] = [.. picks] }));
        // Ben's pile holds his own late choice and nothing that was chosen for him.
        Assert.Equal([chosen], server.TournamentDrafts.StatesFor(ben).Single().Value.ModeInfo.Deck.Piles["GeneralPile"]);

        pick();
        passTime();
        // Now the time has run out entirely and a card is taken for ben. That happens in the
        // background, so the test waits for it.
        Patience.WaitFor(() => offer().Count == 10);

        // Whoever lets them wait again isn't there: from then on it goes as fast as the others choose.
        pick();
        passTime();
        Patience.WaitFor(() => offer().Count == 9);
        pick();
        // The offer is there at once, without moving the clock: after two rounds missed in a row,
        // ben isn't waited for any more.
        Assert.Equal(8, offer().Count);

        // Who comes back is waited for again, with all that they were given meanwhile, until they give up.
        Assert.True(server.TournamentDrafts.Come(ben, other.ID));
        // Ben is back, so ann's pick leaves her waiting again, as at the start.
        pick();
        Assert.Empty(offer());
        // One card he chose himself and three that were taken for him while he was away.
        Assert.Equal(4, server.TournamentDrafts.StatesFor(ben).Single().Value.ModeInfo.Deck.Piles["GeneralPile"].Length);
        // The run is ended in the store first, and `Leave` gets the changed run. Ann then goes on
        // at once, although the time for ben's pick isn't over.
        other = TournamentRuns.Change(ben, other, static one => one with { IsActive = false });
        server.TournamentDrafts.Leave(other);
        Assert.Equal(7, offer().Count);
        pick();
        Assert.Equal(6, offer().Count);

        void pick() => Assert.True(server.TournamentDrafts.Pick(ann, run.ID, offer()[0], static picks => new() { ["GeneralPile"] = [.. picks] }));

        // Moves the clock to the end of the time for ann's pick plus `LongestWay`, and `seconds`
        // beyond that. With three seconds of it and -1, this is two seconds after `Due`.
        void passTime(int seconds = 0) => clock.Moved +=
            DateTimeOffset.FromUnixTimeMilliseconds(choiceOf(ann).Due!.Value).AddSeconds(seconds) + server.Settings.LongestWay - clock.GetUtcNow();

        IReadOnlyList<Guid> offer() => choiceOf(ann).Choices;

        // The cast holds while a player is still picking, which is the case throughout this test,
        // also when nothing is on offer.
        vantrel.server.runs.SelectionInfo choiceOf(Account player) =>
            ((vantrel.server.runs.Picking)server.TournamentDrafts.StatesFor(player).Single().Value.CurrentSubState).SelectionInfo;
    }

    [Fact]
    public async Task WhatNobodyTakes_ComesByItself_AndAnUnplayedEntryIsPaidBack()
    {
        // Ann sees her run once and signs out, so she can't claim anything when it ends.
        using (var client = await signIn("weekend-league"))
        {
            await client.Send("GetTournamentV2Status");
            await client.HearOf("TournamentV2Status");
        }

        server.MakeAccount("ben", "secret", "returning-player");

        using (var other = await RawClient.SignIn(server, "ben"))
        {
            await join(other, "VantrelBux", name: "ben");
            await other.HearOf("TournamentV2RoundStarted");
        }

        // Read after ben has paid, so the 500 that come back later show as a gain.
        var gold = Ledger.BalancesOf(server.Accounts.Find("ben")!)[Currency.Gold];
        clock.Moved += League.End - clock.GetUtcNow();
        server.Tournaments.Prizes.Settle();
        // When the week has just ended, ann's prizes still wait for her to take them; two days
        // later they come without her.
        Assert.Empty(server.NotificationsOf("ann"));
        clock.Moved += TimeSpan.FromDays(2);
        server.Tournaments.Prizes.Settle();
        var notices = server.NotificationsOf("ann");
        // Settling a third time must change nothing: the notices are compared with those from
        // before it.
        server.Tournaments.Prizes.Settle();

        Assert.Contains(notices, static notice => notice.Contains("tournaments.late", StringComparison.Ordinal));
        Assert.Equal(notices, server.NotificationsOf("ann"));
        Assert.Equal(gold + 500, Ledger.BalancesOf(server.Accounts.Find("ben")!)[Currency.Gold]);
        // When the prizes have been given, the run itself is cleared away.
        Assert.Empty(TournamentRuns.Of(Player));
    }

    /// <summary>Be it that their machine's clock was ahead when they paid, or that it is behind when they come back.</summary>
    [Theory]
    [InlineData(364, -364)]
    [InlineData(0, -5)]
    public async Task WhoeverHasPaid_IsIn_WhateverTheMachinesClockSays(int ahead, int later)
    {
        using var client = await signIn("returning-player");
        // In the first case they pay while the clock is 52 weeks ahead, and it is then set right.
        // In the second the clock falls back by five days, from three days into the week to two
        // days before it.
        clock.Moved += TimeSpan.FromDays(ahead);
        await join(client, "VantrelBux");
        await client.HearOf("TournamentV2RoundStarted");
        clock.Moved += TimeSpan.FromDays(later);
        server.Tournaments.Prizes.Settle();
        // The clock now stands before the time of the tournament they paid for, and settling must
        // not take that for its end.
        Assert.True(Assert.Single(TournamentRuns.Of(Player)).IsActive);

        clock.Moved += TimeSpan.FromDays(14);
        server.Tournaments.Prizes.Settle();
        // In the first case this is still 350 days before the moment at which they paid, and yet
        // the run is gone. A clock that was wrong once doesn't keep an entry for a year.
        Assert.Empty(TournamentRuns.Of(Player));
    }

    [Fact]
    public void PrizesOfARank_ComeAlso_IfTheServerWasOffWhenTheTournamentEnded()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        // Seven wins without a loss are good enough for a prize by rank besides the one for the
        // wins.
        PreparedRuns.Prepare(Player, "weekend-league", wins: 7, losses: 0, opening: null);
        Assert.Single(server.Tournaments.RunsOf(Player));
        clock.Moved += TimeSpan.FromDays(14);
        server.Tournaments.Prizes.Settle();

        // Two late notices, since both prizes are settled in the same call when nobody was there
        // at the end.
        Assert.Equal(2, server.NotificationsOf("ann").Count(static notice => notice.Contains("tournaments.late", StringComparison.Ordinal)));
    }

    [Fact]
    public void ARunThatCannotBeRead_KeepsNobodyElseFromTheirPrizes()
    {
        // Ben is made first and his run is the one that gets broken, so ann's comes after it if
        // they are settled in that order.
        foreach (var name in (ReadOnlySpan<string>)["ben", "ann"])
        {
            server.MakeAccount(name, "secret", "returning-player");
            PreparedRuns.Prepare(server.Accounts.Find(name)!, "weekend-league", wins: 7, losses: 0, opening: null);
            Assert.Single(server.Tournaments.RunsOf(server.Accounts.Find(name)!));
        }

        // An empty object is valid JSON, but has none of what a run needs. It is written past the
        // server, straight into the table.
        Player.Database.Run("UPDATE runs SET run = '{}' WHERE account = ?", server.Accounts.Find("ben")!.Number);
        clock.Moved += TimeSpan.FromDays(14);
        server.Tournaments.Prizes.Settle();

        Assert.NotEmpty(server.NotificationsOf("ann"));
        // The broken run is left out with exactly one complaint instead of ending the settling for
        // all.
        Assert.Contains("leaves out", Assert.Single(server.Complaints), StringComparison.Ordinal);
    }

    [Fact]
    public void ARun_WaitsForAMatch_ThatTheServersEndHasInterrupted()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        PreparedRuns.Prepare(Player, "weekend-league", wins: 3, losses: 0, opening: null);
        Assert.True(Assert.Single(server.Tournaments.RunsOf(Player)).IsActive);
        // This option ties the match to the tournament; settling can tell by it which run still
        // has a match under way.
        var options = new Dictionary<string, string> { [Tournaments.Option] = $"{League.ID}" };
        var game = new Game(Guid.NewGuid(), [Participants.PersonOf(Player, server.Cards)]) { For = new Purpose("Event") { Options = options } };
        // Puts the match among the kept ones without playing it, just as it would be found after
        // the server had stopped.
        server.KeptMatches.Begin(game, Match.Begin(server.Matches.AnySetup()));
        clock.Moved += League.End - clock.GetUtcNow();
        server.Tournaments.Prizes.Settle();
        // The week is over, but the kept match could still count, so the run stays open.
        Assert.True(Assert.Single(TournamentRuns.Of(Player)).IsActive);

        // With the match gone nothing holds the run any more, and the same call to `Settle` now
        // ends it.
        server.KeptMatches.Forget(game.ID, static () => { });
        server.Tournaments.Prizes.Settle();
        Assert.False(Assert.Single(TournamentRuns.Of(Player)).IsActive);
    }

    /// <summary>Whoever enters again and again could lose a friend's whole run for them.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task InARun_NobodyMeetsTheSamePersonTwice(bool haveMet)
    {
        // Needs a server whose search for a person lasts a minute, so that the two can be seen
        // waiting.
        using var own = LocalServer.Start(new() { Time = OrdinaryDay.Clock, OpponentPatience = TimeSpan.FromMinutes(1) });
        using var ann = await Playing.Join(own, "ann", 1, "weekend-league");
        using var ben = await Playing.Join(own, "ben", 2, "weekend-league");
        var (one, other) = (own.Accounts.Find("ann")!, own.Accounts.Find("ben")!);

        if (haveMet)
        {
            // Puts the meeting into ann's run alone. One side's memory has to be enough to keep
            // both apart.
            TournamentRuns.Change(one, runOf(one), run => run with { Matches = [.. run.Matches, run.Matches[0] with { Opponent = other.ID }] });
        }

        foreach (var player in (Account[])[one, other])
        {
            StartTournamentV2Game.Begin(own.Registry.Of(player)!, player, own.Tournaments.Find(runOf(player))!, runOf(player));
        }

        // If they haven't met, the second search finds the first and neither waits. If they have,
        // both are left waiting.
        Assert.Equal((haveMet, haveMet), (own.Matches.IsWaiting(one), own.Matches.IsWaiting(other)));

        TournamentRun runOf(Account account) => Assert.Single(own.Tournaments.RunsOf(account));
    }

    [Fact]
    public void TheStandings_RiseThroughTheWeek_AndNobodyPlaysFasterThanTheClock()
    {
        var table = server.Content.Get<TournamentTable>();
        var played = 0;

        // Goes from start to end in steps of half a day, with no people among the standings, so
        // these follow from table and time alone.
        for (var moment = League.Start; moment <= League.End; moment += TimeSpan.FromHours(12))
        {
            var standings = Standings.Of(League, table, moment, []);
            // The lower bound is the sum of the step before, so matches once counted can't vanish
            // again.
            Assert.InRange(standings.Sum(static one => one.Wins + one.Losses), played, int.MaxValue);
            // At most one match in ten minutes: none at the start and no more than 72 after the
            // first twelve hours.
            Assert.All(standings, one => Assert.InRange(one.Wins + one.Losses, 0, (moment - League.Start).TotalMinutes / 10));
            played = standings.Sum(static one => one.Wins + one.Losses);
        }

        // Over the whole week this comes to between three and nine matches for each player of the
        // table.
        Assert.InRange(played, 3 * table.Players.Count, 9 * table.Players.Count);
    }

    /// <summary>
    /// Makes the account before it signs in. The situation decides which runs it has, if any.
    /// </summary>
    private async Task<RawClient> signIn(string situation)
    {
        server.MakeAccount("ann", "secret", situation);
        return await RawClient.SignIn(server, "ann");
    }

    /// <summary>
    /// Names the weekend league unless another one is given, so runs of other tournaments need
    /// `held`.
    /// </summary>
    private JsonObject about(string? run, HeldTournament? held = null) => new() { ["TournamentID"] = $"{(held ?? League).ID}", ["PlayerID"] = run };

    /// <summary>
    /// Asks to enter the weekend league with the first deck of the named account, so `name` has to
    /// fit the client. It doesn't wait for an answer, which lets a test send several requests in a
    /// row.
    /// </summary>
    private async Task join(RawClient client, string currency, bool hasDeck = true, string name = "ann") => await client.Send("JoinTournamentV2", new JsonObject
    {
        ["TournamentID"] = $"{League.ID}",
        ["Currency"] = currency,
        ["Decks"] = hasDeck ? new JsonArray($"{PlayerDecks.Of(server.Accounts.Find(name)!, server.Cards)[0].DeckID}") : [],
        ["Selections"] = new JsonArray(),
        ["MetaData"] = new JsonObject(),
    });
}
