/*
 * Tests what follows a finished match: prizes, standings, quests, remembered matches and bounties.
 * Some tests play through clients that join a local server; the others build a Played by hand and
 * give it to a single Aftermath. Such a step adds to the message that the player is told, or puts
 * work into Afterwards, which runs only when FollowUp is called. Players are seats 0 and 1, and
 * the winner in MatchEnded is such a seat.
 */
using System.Text.Json.Nodes;
using vantrel.server.achievements;
using vantrel.server.campaigns;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.matches;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.computer;
using vantrel.server.matches.happenings;
using vantrel.server.matches.messages;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;
using vantrel.server.profiles;
using vantrel.server.quests;
using vantrel.server.rewards;
using vrk.testing;
using History = vantrel.server.profiles.History;

namespace vantrel.server.tests.matches.aftermath;

public sealed class AftermathTests
{
    /// <summary>Whoever could choose what an easy match is played for would win ranks and prizes with it.</summary>
    [Theory]
    [InlineData("queue", 1)]
    [InlineData("situation", 0)]
    [InlineData("Room for Two", 0)]
    public async Task Win_CountsOnlyWhereTheServerSaysWhatItIsFor(string match, int counted)
    {
        // Nobody else joins, so the queue has to give Ann a computer opponent, and without
        // patience it does so at once.
        using var server = LocalServer.Start(new() { OpponentPatience = TimeSpan.Zero });
        using var ann = await Playing.Join(server, "ann", 1);

        if (match == "queue")
        {
            await ann.Queue("Kindling");
        }
        else
        {
            // A name that is not among the server's own matches falls back to the solitaire that
            // is one attack from winning.
            var id = server.Content.Get<OwnMatches>().Named(match)?.ID ?? LocalServer.SolitaireOf("match-one-attack-from-winning");
            // The request itself claims to be ranked. The expected count of 0 shows that this
            // claim brings nothing.
            await ann.Say("VantrelRequestSinglePlayerMatch", ("solitaireID", $"{id}"), ("matchOptions", new JsonObject { ["ClientGameMode"] = Game.Ranked }));
        }

        await ann.HearOf("MatchFound");
        var account = server.Accounts.Find("ann")!;
        await ann.Win(match == "queue" ? 5 : 0);
        Assert.Equal(counted, account.Note<int>("MatchesWonAgainstComputer"));

        // A puzzle can be solved again and again.
        Assert.Equal(counted, Achievements.Of(account).GetValueOrDefault(server.Content.Get<Feats>().All.First(static feat => feat.Name == "first-light").ID));
    }

    /// <summary>Two windows could give up for each other as fast as they like.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(3, true)]
    public async Task OnlyAWinThatWasPlayedFor_BringsAnything(int minutes, bool brings)
    {
        // Time passes only where the test moves it, so the length of the match is exactly the
        // given minutes.
        var clock = new StoppedClock();
        using var server = LocalServer.Start(new() { Time = clock, OpponentPatience = TimeSpan.FromMinutes(1) });
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        var account = server.Accounts.Find("ann")!;
        // This has to come before the first worthOf, which throws unless exactly one quest is
        // held.
        Quests.Begin(account, ("play-ten", 0));
        var before = worthOf();
        await ann.Queue("Kindling");
        await ben.Queue("High Water");
        await Task.WhenAll(ann.HearOf("MatchFound"), ben.HearOf("MatchFound"));
        // Both have heard of the match by now, so these minutes fall within it and not into the
        // wait for an opponent.
        clock.Moved += TimeSpan.FromMinutes(minutes);
        // Ben has to answer while Ann plays, so his side runs alongside and is awaited only after
        // her win.
        var other = ben.PlayOn();
        await ann.Win(turn: 3);
        await other;
        var after = worthOf();
        Assert.Equal(brings, before.Chests < after.Chests);
        Assert.Equal(brings ? (1, 1, 1) : (0, 0, 0), (after.Quest, after.Week, after.Ranked));
        // The loser's match is counted in both cases: after 1 minute Ben has played 1 ranked
        // match, while Ann still has 0.
        Assert.Equal(1, server.Leagues.StandingsOf(server.Accounts.Find("ben")!)["Constructed"].Played);
        await ann.Say("GetFriendRoster");
        await ann.HearOf("FriendRoster");
        // The win is remembered even when it was too short to bring anything.
        Assert.True(Assert.Single(History.Of(account)).HasWon);

        (int Chests, int Quest, int Week, int Ranked) worthOf() => (
            Ledger.CopiesOf(account).Where(copies => server.Content.Get<Economy>().Chests.ContainsKey(copies.Archetype)).Sum(static copies => copies.Amount),
            Quests.LogOf(account).Held.Values.Single(),
            CardOfTheWeek.ProgressOf(server, account).Earned,
            server.Leagues.StandingsOf(account).GetValueOrDefault("Constructed")?.Played ?? 0);
    }

    [Theory]
    [InlineData("Room for Two", 0)]
    [InlineData("road 1", 1)]
    public void LastMatches_HaveNoPuzzlesAmongThem(string match, int remembered)
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "returning-player");
        var game = new Game(Guid.NewGuid(), []) { For = server.Content.Get<OwnMatches>().Named(match)!.Solitaire(server.Cards.Set).Purpose };
        // Deeds and Setup are null, so Follow must not reach into them here. FollowUp is not
        // called either; the test only counts the work that was put off.
        var played = new Played(server, game, server.Accounts.Find("ann")!, new MatchEnded(1, Ending.Resigned)) { Deeds = null!, Setup = null! };
        new History().Follow(played, new VantrelGameCompleted(game.ID, [], "", 0));
        Assert.Equal(remembered, played.Afterwards.Count);
    }

    /// <summary>Players meet again. Whoever gave up early would be known by the best card of their deck.</summary>
    [Fact]
    public void LastMatches_ShowNoCardThatTheOpponentHasKeptToThemselves()
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "returning-player");
        var (account, setup) = (server.Accounts.Find("ann")!, MatchRecord.Parse("7 kindling high-water", CardSet.Shipped).Setup);
        var ben = new Participant(Guid.NewGuid(), "ben", "") { Avatar = new(Guid.NewGuid(), "ben") };
        var game = new Game(Guid.NewGuid(), [new Participant(account.ID, "ann", ""), ben]);
        var (match, computer, pictures) = (Match.Begin(setup), new Computer(TimeSpan.Zero, 1), new HashSet<string>());

        // Before each decision the test pretends that Ben gives up at this very moment, and looks
        // at the picture that Ann's history would show for him. The real match then goes on by one
        // decision, so every stage of it is tried.
        while (match.Result is null)
        {
            var played = new Played(server, game, account, new MatchEnded(0, Ending.Resigned)) { Deeds = Deeds.Of([match.Record], 0, "", true), Setup = setup };
            new History().Follow(played, new VantrelGameCompleted(game.ID, [], "", 0));
            // The history is written only here, so its newest entry, at index 0, must be read
            // afterwards.
            played.FollowUp();
            var (picture, theirs) = (History.Of(account)[0].Theirs.Picture, match.Players[1]);
            var kept = theirs.Hand.Concat(theirs.Deck).Count(card => Pictures.Of(match.CardOf(card).Card) == picture);
            // A picture is checked when it first appears. It must be Ben's avatar, or at least one
            // copy of its card must have left his hand and deck: with 3 copies in the deck list, 2
            // still kept will pass and 3 will fail. Later appearances are not checked again.
            Assert.True(!pictures.Add(picture) || picture == "ben" || kept < setup.Other.Deck.Count(card => Pictures.Of(card.Card) == picture), picture);
            var decision = match.DecisionOf(0) ?? match.DecisionOf(1)!;
            match.Answer(decision.Seat, computer.Decide(match, decision));
        }

        // If the avatar were the only picture, the loop would have proved nothing about cards.
        Assert.True(pictures.Count > 1);
    }

    /// <summary>Otherwise a quest that is still there would bring its reward after every match.</summary>
    [Fact]
    public void WhatFails_BringsNothing()
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "returning-player");
        var account = server.Accounts.Find("ann")!;
        var game = new Game(Guid.NewGuid(), []);
        // The message holds 1 gold beforehand, which shows that undoing a failed step keeps what
        // was there before it.
        var told = new VantrelGameCompleted(game.ID, [], "", 0) { Rewards = [new VantrelCurrencyReward(Currency.Gold, 1)] };
        new Failing().TryFollow(new Played(server, game, account, new MatchEnded(0, Ending.Resigned)) { Deeds = null!, Setup = null! }, told);
        // Of the 1 and 300 gold only the 1 is left, and the note is gone too, so both message and
        // account are put back.
        Assert.Equal(1, Assert.Single(told.Rewards).RewardAmount);
        Assert.False(account.Note<bool>("rewarded"));
        Assert.Single(server.Complaints);
    }

    [Fact]
    public void WhatComesAfterwards_ComesAlso_IfSomethingElseFails()
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "returning-player");
        var account = server.Accounts.Find("ann")!;
        var played = new Played(server, new Game(Guid.NewGuid(), []), account, new MatchEnded(0, Ending.Resigned)) { Deeds = null!, Setup = null! };
        // The failing work goes in first; in the other order the note would be set whether or not
        // the rest still ran.
        played.Afterwards.Add(static () => throw new InvalidOperationException("It fails."));
        played.Afterwards.Add(() => account.SetNote("told", true));
        played.FollowUp();
        Assert.True(account.Note<bool>("told"));
        Assert.Single(server.Complaints);
    }

    [Fact]
    public void Bounty_IsHadOnce_ByWhoeverWins()
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "returning-player");
        var account = server.Accounts.Find("ann")!;
        var (ann, known, stranger) = (new Participant(
            account.ID, "ann", ""), new Participant(Guid.NewGuid(), "Madame Sleet", "") { HasBounty = true }, new Participant(Guid.NewGuid(), "ben", ""));
        // The calls run from left to right on one account. A stranger has no bounty, a loss brings
        // none and does not use it up, the first win collects it, and the second finds it gone.
        Assert.Equal([0, 0, 1, 0], [bountiesOf(stranger, winner: 0), bountiesOf(known, winner: 1), bountiesOf(known, winner: 0), bountiesOf(known, winner: 0)]);

        int bountiesOf(Participant opponent, int winner)
        {
            // Each call is a new game, so that a bounty comes only once depends on the account and
            // the opponent, not on the game.
            var game = new Game(Guid.NewGuid(), [ann, opponent]);
            var told = new VantrelGameCompleted(game.ID, [], "", 0);
            new CollectBounty().TryFollow(new Played(server, game, account, new MatchEnded(winner, Ending.Resigned)) { Deeds = null!, Setup = null! }, told);
            return told.OffersBefore.Count;
        }
    }

    private sealed class Failing : Aftermath
    {
        /// <summary>
        /// Both changes are made before the throw, so that there is something to undo in the
        /// message as well as in the account.
        /// </summary>
        public override void Follow(Played played, VantrelGameCompleted told)
        {
            told.Add(new VantrelCurrencyReward(Currency.Gold, 300));
            played.Account.SetNote("rewarded", true);
            throw new InvalidOperationException("It fails halfway.");
        }
    }
}
