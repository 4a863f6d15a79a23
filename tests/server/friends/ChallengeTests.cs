/*
 * Plays through challenges between friends, and those with friends whom the computer plays, by
 * driving scripted clients against a server that runs inside the test. An ask carries the
 * challenger's deck; the server answers with a path, which names the challenge in what both sides
 * say and hear from then on, until a match is found or the challenge ends. Two players must be
 * friends before an ask gets through. Each test starts its own server, and some call that server's
 * objects directly where a client's message would leave the timing open.
 */
using System.Text.Json.Nodes;
using vantrel.server.achievements;
using vantrel.server.cards;
using vantrel.server.decks;
using vantrel.server.friends;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vrk.testing;

namespace vantrel.server.tests.friends;

public sealed class ChallengeTests
{
    [Fact]
    public async Task FriendWhoAccepts_IsInTheSameMatch_AndIsAskedByNobodyElseMeanwhile()
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        using var cat = await Playing.Join(server, "cat", 3);
        // They aren't friends yet, so this ask has to fail. It also shows that a refused ask
        // leaves nothing behind that would block the next one.
        await ask(ann, ben);
        Assert.Equal("RequestMatchWithSpecificClientError.NotAFriend", await refusal(ann));

        server.Befriend("ann", "ben");
        server.Befriend("cat", "ben");
        await ask(ann, ben);
        var path = (string)(await ben.HearOf("MatchRequested"))["path"]!;
        // Cat is Ben's friend by now, so what refuses her is Ann's open challenge and not a
        // missing friendship.
        await ask(cat, ben);
        Assert.Equal("RequestMatchWithSpecificClientError.OpponentAlreadyInGame", await refusal(cat));

        // Ben says yes before he sends a deck. Ann hears of that at once, with the path under the
        // name requestID.
        await ben.Say("ChooseDeckForMatchRequest", ("path", path), ("opponentID", ann.AccountID));
        Assert.Equal(path, (string)(await ann.HearOf("MatchRequestAccepted"))["requestID"]!);
        await Accept(ben, ann, path);
        var (first, second) = (await ann.HearOf("MatchFound"), await ben.HearOf("MatchFound"));
        Assert.Equal((string)first["gameID"]!, (string)second["gameID"]!);
        Assert.Equal("FriendChallenge", (string)first["gameOptions"]!["ClientGameMode"]!);

        // Clients say it once more as the match begins.
        await ann.Say("RejectMatchWithSpecificClient", ("path", path), ("opponentID", ben.AccountID));
        // The rejection above names a challenge that has already become a match, and must not end
        // it. Both play at the same time because the match needs the moves of both: awaiting one
        // alone would leave it waiting for the other.
        await Task.WhenAll(ann.PlayOn(), ben.PlayOn());
        Assert.Equal(ben.AccountID, $"{server.Accounts.Find("ann")!.Read<Guid>(401300)}");
        var reached = Achievements.Of(server.Accounts.Find("ann")!);
        // A match between friends must not reach a feat that has Counts. Feats without it are left
        // out of the check, so Ann may have reached some of those.
        Assert.DoesNotContain(server.Content.Get<Feats>().All, feat => feat.Counts is not null && reached.ContainsKey(feat.ID));
        Assert.Empty(server.Complaints);
    }

    /// <summary>Their client asks them nothing meanwhile, and would answer that they don't want to play.</summary>
    [Fact]
    public async Task FriendWhoIsCalledToAMatch_CannotPlayNow()
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        server.Befriend("ann", "ben");
        // Ben has neither asked nor been asked. The match set for him is enough to refuse Ann,
        // with the same error as an open challenge.
        server.SetMatch("ben", other: null, TimeSpan.FromMinutes(5));
        await ask(ann, ben);
        Assert.Equal("RequestMatchWithSpecificClientError.OpponentAlreadyInGame", await refusal(ann));
    }

    [Fact]
    public async Task FriendsWhoAskEachOther_Play()
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        server.Befriend("ann", "ben");
        await ask(ann, ben);
        // Waiting here makes sure that Ann's challenge is open before Ben asks. His ask then
        // counts as his yes, and both land in one game.
        await ben.HearOf("MatchRequested");
        await ask(ben, ann);
        Assert.Equal((string)(await ann.HearOf("MatchFound"))["gameID"]!, (string)(await ben.HearOf("MatchFound"))["gameID"]!);
    }

    /// <summary>Neither has heard by then that they are asked.</summary>
    [Fact]
    public async Task FriendsWhoAskEachOtherInTheSameMoment_Play()
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        server.Befriend("ann", "ben");
        var deck = server.Matches.AnySetup().One.Deck;
        // Calling Ask directly leaves no message to a client between the two calls, which a test
        // through the clients couldn't promise. Null means that nothing speaks against the
        // challenge.
        Assert.Null(server.Challenges.Ask(new Entrant(server.SessionOf("ann")!, deck), server.Accounts.Find("ben")!));
        Assert.Null(server.Challenges.Ask(new Entrant(server.SessionOf("ben")!, deck), server.Accounts.Find("ann")!));
        await Task.WhenAll(ann.HearOf("MatchFound"), ben.HearOf("MatchFound"));
    }

    /// <summary>Nobody answers them any more: their friend waits for another match by then.</summary>
    [Fact]
    public async Task WhoeverAsksSomebodyWhoAsksTheComputerInTheSameMoment_HearsThatAtOnce()
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        server.Befriend("ann", "ben");
        await ask(ben, ann);
        await ann.HearOf("MatchRequested");
        // Only a companion who is online and doesn't come later can be asked. By asking one, Ann
        // turns Ben down without saying so, and he hears a rejection.
        await ask(ann, server.Content.Get<CompanionSet>().All.First(one => server.Companions.PresenceOf(one.ID) == "Online" && !one.ComesLater).ID);
        await ben.HearOf("MatchRequestRejected");
        // HearOneOf gives whichever of the two comes first, so this checks the order: Ann hears
        // that Ben's challenge is over before she hears that her own is on its way.
        Assert.Equal("MatchRequestCancelled", (await ann.HearOneOf("MatchRequestCancelled", "MatchRequestSent")).Name);
    }

    /// <summary>Their client takes them nowhere else before that.</summary>
    [Fact]
    public async Task WhoeverAsksTheComputer_AndThinksBetterOfIt_HearsThatItIsOver()
    {
        // With this clock the companion's answer doesn't come, so the challenge is still open when
        // Ann takes it back.
        using var server = LocalServer.Start(new() { Time = new EndlessThought() });
        using var ann = await Playing.Join(server, "ann", 1);
        var companion = server.Content.Get<CompanionSet>().All.First(one => server.Companions.PresenceOf(one.ID) == "Online" && !one.ComesLater);
        await ask(ann, companion.ID);
        var path = (string)(await ann.HearOf("MatchRequestSent"))["path"]!;
        // Ann ends her own challenge with the message that otherwise turns down somebody else's.
        // The server has to take it from the challenger too.
        await ann.Say("RejectMatchWithSpecificClient", ("path", path), ("opponentID", $"{companion.ID}"));
        Assert.Equal(path, (string)(await ann.HearOf("MatchRequestCancelled"))["path"]!);
    }

    [Fact]
    public void FriendWhomTheComputerPlays_LooksAsEver_ButNotLikeThePlayer()
    {
        using var server = LocalServer.Start();

        foreach (var companion in server.Content.Get<CompanionSet>().All)
        {
            var deck = PlayerSetup.Of(companion.Deck, server.Cards.Set).Deck;
            var known = server.Companions.Seen(companion, deck);
            Assert.Equal(known.Avatar, server.Companions.Seen(companion, deck).Avatar);
            // Handing in the friend's own look as that of the player forces a clash, so Seen must
            // choose another avatar. Without a third argument the same companion and deck give the
            // same avatar again, as the line before checks.
            Assert.NotEqual(known.Avatar, server.Companions.Seen(companion, deck, known).Avatar);
        }
    }

    /// <summary>Their client would take the end of one challenge for that of the other.</summary>
    [Fact]
    public async Task WhoeverTheComputerAsks_IsAskedByNobodyElse_UntilTheyAnswer()
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        server.Befriend("ann", "ben");
        var companion = server.Content.Get<CompanionSet>().All.First(static one => !one.ComesLater);
        // The companion's side asks directly, as no client speaks for it. From here on Ben has an
        // open challenge, and Ann is refused although she is his friend.
        server.Companions.Challenges.Ask(companion, server.Accounts.Find("ben")!);
        var path = (string)(await ben.HearOf("MatchRequested"))["path"]!;
        await ask(ann, ben);
        Assert.Equal("RequestMatchWithSpecificClientError.OpponentAlreadyInGame", await refusal(ann));

        await ben.Say("RejectMatchWithSpecificClient", ("path", path), ("opponentID", $"{companion.ID}"));
        // The roster itself doesn't matter. Its answer shows that the server is done with the
        // rejection, which Ben sent before it; otherwise Ann's ask, which comes over another
        // connection, could overtake it.
        await ben.Say("GetFriendRoster");
        await ben.HearOf("FriendRoster");
        await ask(ann, ben);
        await ben.HearOf("MatchRequested");
        // Now it is the other way round: Ann's challenge is open, so the companion's must not come
        // about, and Concern stays false for Ben.
        server.Companions.Challenges.Ask(companion, server.Accounts.Find("ben")!);
        Assert.False(server.Companions.Challenges.Concern(server.Accounts.Find("ben")!));
    }

    /// <summary>They may look through all their decks, or change one. Nobody waits meanwhile.</summary>
    [Fact]
    public async Task WhoeverSaysYesToTheComputer_HasAllTheTimeForTheirDeck()
    {
        var clock = new StoppedClock { WakesSleepers = true };
        using var server = LocalServer.Start(new() { Time = clock });
        using var ann = await Playing.Join(server, "ann", 1);
        var companion = server.Content.Get<CompanionSet>().All.First(static one => !one.ComesLater);
        server.Companions.Challenges.Ask(companion, server.Accounts.Find("ann")!);
        var path = (string)(await ann.HearOf("MatchRequested"))["path"]!;
        await ann.Say("ChooseDeckForMatchRequest", ("path", path), ("opponentID", $"{companion.ID}"));
        // Once the roster is here, the server has dealt with the yes. If the clock moved before
        // that, the five minutes would count against the question and not against the choice of a
        // deck.
        await ann.Say("GetFriendRoster");
        await ann.HearOf("FriendRoster");
        clock.Moved = TimeSpan.FromMinutes(5);
        await ann.Say("AcceptMatchWithSpecificClient", ("path", path), ("opponentID", $"{companion.ID}"), ("deck", deck()));
        // The two failures are listed so that a challenge that ran out shows up by its name,
        // instead of as a wait for a match that doesn't come.
        Assert.Equal("MatchFound", (await ann.HearOneOf("MatchFound", "MatchRequestCancelled", "MatchQueueJoinFailed")).Name);
    }

    /// <summary>Cards that draw from a market would do nothing without it.</summary>
    [Fact]
    public async Task WholeDeck_IsPlayedAgainstFriendsWhomTheComputerPlays()
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "ann", 1);
        var (account, cards) = (server.Accounts.Find("ann")!, server.Cards.Set);
        var deck = PlayerSetup.Of(cards.Decks[0], cards).Deck;
        // The single card in the ConjurePile is what has to arrive in the market, next to the deck
        // that is played.
        var chosen = new SerializableDeck(Guid.NewGuid(), "Mine", [], new() { ["ConjurePile"] = [deck[0].Card.ID] });
        var player = new Entrant(server.Registry.Of(account)!, deck) { Chosen = chosen };
        Assert.Null(server.Companions.Challenges.BeginMatch(server.Content.Get<CompanionSet>().All[0], player));
        // By the time Ann has to choose her mulligan, the match exists and its players are set up,
        // so that both can be read below.
        await ann.ListenFor("MulliganChoiceRequired");
        var match = server.Matches.Of(account)!.Value.Match;
        // One card in the ConjurePile makes a market of one, and the name comes from the chosen
        // deck. Both would be missing if just the plain list of cards were passed on.
        Assert.Equal((1, "Mine"), (match.Table.Match.Players[0].Market.Count, match.Game.Players[0].DeckName));
    }

    /// <summary>Each time it is a question in the middle of their screen. They could play, so whoever asks reads that it was too often.</summary>
    [Fact]
    public async Task NobodyIsAsked_AgainAndAgain()
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        server.Befriend("ann", "ben");

        for (var i = 0; i < 10; i++)
        {
            await ask(ann, ben);
            // Each challenge is taken back before the next ask, so that the eleventh is refused
            // for their number and not because one is still open.
            await ann.Say("CancelMatchRequestWithSpecificClient", ("path", (string)(await ann.HearOf("MatchRequestSent"))["path"]!));
        }

        await ask(ann, ben);
        // This refusal comes as a MatchRequestError with a text to show, not as the failure that
        // the refusal helper waits for.
        Assert.Equal("friend.challenges.many", (string)(await ann.HearOf("MatchRequestError"))["errorMsg"]!["id"]!);
    }

    /// <summary>Whatever ends it, both know, and can be asked again.</summary>
    [Theory]
    [InlineData("refused", "MatchRequestRejected", null)]
    [InlineData("taken back", "MatchRequestCancelled", "MatchRequestCancelled")]
    [InlineData("unfriended", "MatchRequestRejected", "MatchRequestCancelled")]
    [InlineData("gone", "MatchRequestRejected", null)]
    [InlineData("bad deck", "MatchRequestRejected", "MatchRequestCancelled")]
    [InlineData("busy", "MatchRequestRejected", null)]
    [InlineData("friends closed", "MatchRequestRejected", "MatchRequestCancelled")]
    public async Task ChallengeThatEnds_LeavesNobodyWaiting(string how, string challengerHears, string? askedHears)
    {
        using var server = LocalServer.Start();
        using var ann = await Playing.Join(server, "ann", 1);
        using var ben = await Playing.Join(server, "ben", 2);
        server.Befriend("ann", "ben");
        await ask(ann, ben);
        var path = (string)(await ben.HearOf("MatchRequested"))["path"]!;

        // The words are those of the rows above, and "gone" falls to the last arm. Task.Run turns
        // the calls that aren't asynchronous into tasks, so that every arm can be awaited alike. A
        // deck of three cards is too small to play, which ends the challenge for both.
        await (how switch
        {
            "refused" => ben.Say("RejectMatchWithSpecificClient", ("path", path), ("opponentID", ann.AccountID)),
            "taken back" => ann.Say("CancelMatchRequestWithSpecificClient", ("path", path)),
            "unfriended" => ben.Say("RemoveFriend", ("accountID", ann.AccountID)),
            "bad deck" => Accept(ben, ann, path, cards: 3),
            "busy" => queue(),
            "friends closed" => Task.Run(() => server.SwitchFeature("socialfeature", open: false)),
            _ => Task.Run(() => server.SessionOf("ben")!.End("They leave.")),
        });

        // Ben joins the queue for another match and then accepts all the same. His yes must not
        // bring about a match with Ann, who hears a rejection.
        async Task queue()
        {
            await ben.Queue("Kindling");
            await Accept(ben, ann, path);
        }

        Assert.Equal(path, (string)(await ann.HearOf(challengerHears))["path"]!);

        // Null means that the row says nothing about what Ben hears, not that he hears nothing.
        if (askedHears is not null)
        {
            Assert.Equal(path, (string)(await ben.HearOf(askedHears))["path"]!);
        }
    }

    private static async Task<string> refusal(Playing player) => (string)(await player.HearOf("MatchRequestWithSpecificClientFailed"))["failureType"]!["id"]!;

    private static Task ask(Playing player, Playing opponent) => ask(player, Guid.Parse(opponent.AccountID));

    /// <summary>
    /// The challenger's deck goes along with the ask, while whoever is asked brings theirs with
    /// Accept. Companions have an ID but no client, hence the overload that takes a Guid.
    /// </summary>
    private static Task ask(Playing player, Guid opponent) =>
        player.Say("RequestMatchWithSpecificClient", ("opponentID", $"{opponent}"), ("deck", deck()));

    /// <summary>
    /// The opponent is whoever asked, which for a spectated match is the member of staff and not
    /// the other player. A low number of cards makes a deck that the server turns down.
    /// </summary>
    internal static Task Accept(Playing player, Playing opponent, string path, int cards = int.MaxValue) =>
        player.Say("AcceptMatchWithSpecificClient", ("path", path), ("opponentID", opponent.AccountID), ("deck", deck(cards)));

    /// <summary>
    /// Writes out the Kindling deck as one identifier per copy: piles of 3 and 2 cards give five
    /// entries, and Take(3) would keep the first three. The default keeps them all.
    /// </summary>
    private static JsonObject deck(int cards = int.MaxValue) => new()
    {
        ["deckID"] = Guid.Empty.ToString(),
        ["deckName"] = "Mine",
        ["attributes"] = new JsonArray(),
        ["piles"] = new JsonObject
        {
            ["GeneralPile"] = new JsonArray([
                .. CardSet.Shipped.Decks.Single(static one => one.Name == "Kindling").Cards
                    .SelectMany(static pile => Enumerable.Repeat(pile.Card.ID, pile.Count)).Take(cards).Select(static card => (JsonNode)$"{card}"),
            ]),
        },
    };

    /// <summary>However slow the test is, the computer hasn't answered by then.</summary>
    private sealed class EndlessThought : TimeProvider
    {
        /// <summary>
        /// The timer is made but its first call is put off forever, and the period would begin only
        /// after that. Reading the time still works as usual.
        /// </summary>
        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            base.CreateTimer(callback, state, Timeout.InfiniteTimeSpan, period);
    }
}
