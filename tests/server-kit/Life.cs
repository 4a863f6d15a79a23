/*
 * Plays one simulated player against a running server, picking at random what to do next. Live
 * signs in through comeBack and then runs its things one after another. Each thing either puts
 * questions through ask, which waits for one of the named answers, or enters a match that
 * playIfFound and playOn carry on until it is over. When a connection error escapes from a thing,
 * comeBack signs in anew and takes up the match the server still reports, and the day goes on with
 * the next thing. Other exceptions leave Live and end the day. All of it shares the connection in
 * player, which signIn replaces.
 */
using System.Collections.Concurrent;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using vantrel.server.cards;

namespace vantrel.server.testing;

/// <summary>
/// A player's day, told to the server alone: matches, purchases, packs, runs, tournaments, friends, in whatever order comes. The line breaks
/// now and then, and the server may end at any moment. Then the player comes back and goes on.
/// </summary>
/// <param name="server">Where it is, also after it was started anew.</param>
/// <param name="username">An account with the password "secret".</param>
/// <param name="seed">Of all that is left to chance.</param>
/// <param name="people">Everybody who lives there, by account.</param>
/// <param name="hasDone">Called after each thing.</param>
internal sealed class Life(ServerAddress server, string username, int seed, ConcurrentDictionary<string, string> people, Action hasDone)
{
    private const string gold = "VantrelBux";
    /// <summary>
    /// Compared in buy with the number that names the first part of a price: if they are equal the
    /// purchase is paid in VantrelXPoints, otherwise in gold.
    /// </summary>
    private const int communityPoints = 400395;

    /// <summary>Nobody is without the server for longer.</summary>
    private static readonly TimeSpan longestAbsence = TimeSpan.FromMinutes(2);

    private static readonly Belonging[] chests = [.. CardSet.Shipped.Belongings.Where(static one => one.Kind == BelongingKind.Chest)];

    /// <summary>
    /// Feeds every choice here, and the seeds of the choosers too, so one more draw anywhere shifts
    /// all that follow. Retries in signIn also draw from it, so days with different breaks diverge
    /// even with the same seed.
    /// </summary>
    private readonly Random random = new(seed);
    /// <summary>
    /// Null until the first signIn succeeds, which Heard has to allow for. After that it is a new
    /// object with an empty Mirror after each sign-in.
    /// </summary>
    private Playing player = null!;

    public string Username => username;

    /// <summary>The last of it; nothing if they never got in.</summary>
    public string Heard => player is null ? "" : string.Join(" ", player.Others.TakeLast(8));

    /// <summary>Whether the day was lived to its end.</summary>
    public bool HasEnded { get; set; }

    /// <summary>How often the player has come back.</summary>
    public int Comebacks { get; private set; }

    public int Matches { get; private set; }

    /// <summary>What the player wanted last, to tell where somebody is stuck.</summary>
    public string Wish { get; private set; } = "";

    /// <param name="things">How many the player does that day.</param>
    public async Task Live(int things)
    {
        // One entry is drawn evenly, so playMatch, which stands here twice, comes up in two of
        // nine draws and the others in one of nine.
        Func<Task>[] doings = [playMatch, playMatch, buy, openPacks, openChests, playGauntlet, playRun, playTournament, meetFriends];
        await comeBack();

        for (var i = 0; i < things; i++)
        {
            try
            {
                // One time in eight the player cuts their own connection and then tries the next
                // thing all the same, so that the break is met in the middle of it.
                if (random.Next(8) == 0)
                {
                    player.Dispose();
                }

                var doing = doings[random.Next(doings.Length)];
                // Only a first value: ask overwrites it with the name of each question it sends.
                Wish = doing.Method.Name;
                await doing();
                await player.Say("AcknowledgeAllNotifications");

                // A tournament calls them whatever they do.
                while (player.IsInMatch)
                {
                    await playOn();
                }
            }
            catch (Exception lost) when (isLost(lost))
            {
                // The thing that was cut off isn't repeated. It still counts as one of the day's
                // things, since hasDone is called after the catch as well.
                Comebacks++;
                await comeBack();
            }

            hasDone();
        }

        player.Dispose();
    }

    /// <summary>
    /// Only these count as a broken line. A failed assertion, a missing member in an answer or an
    /// index out of range passes through and ends the day, which Lives then records as a fault.
    /// </summary>
    private static bool isLost(Exception fault) => fault is IOException or SocketException or ObjectDisposedException or HttpRequestException;

    /// <summary>Goes on with whatever the player was in the middle of.</summary>
    private async Task comeBack()
    {
        while (true)
        {
            // Stands outside the try, so that a server which stays away too long ends the loop
            // with an exception instead of another round.
            await signIn();

            try
            {
                // Who plays them may have ended it in this very moment.
                if (player.Greetings.TryGetValue("PlayerStillInGame", out var match))
                {
                    await player.Say("ReconnectToGame", ("gameID", (string)match["gameID"]!));
                    // A match that ended meanwhile is answered with GameDoesNotExist, and then
                    // there is nothing to play.
                    await playIfFound("GameDoesNotExist");
                }

                return;
            }
            catch (Exception lost) when (isLost(lost))
            {
                // A break while reconnecting counts as one more comeback, and the loop signs in
                // again.
                Comebacks++;
            }
        }
    }

    private async Task signIn()
    {
        // Measured anew for each call, so the two minutes apply to one absence and not to the
        // whole day.
        var start = DateTime.UtcNow;

        while (true)
        {
            try
            {
                // Without a LocalServer, Playing skips its comparison with the server's own state,
                // which it can't reach from here.
                player = new Playing(null, await RawClient.SignIn(server, username), username, new Chooser(random.Next()));
                // Makes this account one that other lives can pick in meetFriends. Signing in
                // again writes the same entry once more.
                people[player.AccountID] = username;
                return;
            }
            catch (Exception lost) when (isLost(lost) && DateTime.UtcNow - start < longestAbsence)
            {
                // Waits 100 to 299 milliseconds. Once longestAbsence is over the filter above no
                // longer matches, and the error reaches the caller.
                await Task.Delay(100 + random.Next(200));
            }
        }
    }

    private async Task<(string Name, JsonObject Value)> ask(string question, (string Key, JsonNode? Value)[] members, params string[] answers)
    {
        // Must come before the question is sent, or an older message with the name of an answer
        // would be taken for the reply.
        player.Forget();
        Wish = question;
        await player.Say(question, members);
        return await player.HearOneOf(answers);
    }

    private async Task playMatch()
    {
        var piles = (await chooseDeck())["piles"]!;
        await player.Queue(cardsIn("GeneralPile"), [.. cardsIn("ConjurePile")]);
        await playIfFound("MatchQueueJoinFailed", "DeckNotValidForQueue");

        // A pile that the deck doesn't have counts as empty.
        IEnumerable<Guid> cardsIn(string pile) => piles[pile]?.AsArray().Select(static card => Guid.Parse((string)card!)) ?? [];
    }

    private async Task<JsonNode> chooseDeck()
    {
        // The account needs at least one deck: with none the index fails, and that isn't an error
        // comeBack recovers from.
        var own = (await ask("GetDeckList", [], "OnlineDecksFound")).Value["decks"]!.AsArray();
        return own[random.Next(own.Count)]!;
    }

    /// <summary>
    /// Refusals must name each other reply that can come, since HearOneOf drops messages with other
    /// names and goes on waiting. A refusal is no fault; the thing is simply over.
    /// </summary>
    private async Task playIfFound(params string[] refusals)
    {
        if ((await player.HearOneOf(["MatchFound", .. refusals])).Name == "MatchFound")
        {
            await playOn();
        }
    }

    /// <summary>Most give up at some time, or a day would be long.</summary>
    private async Task playOn()
    {
        // Answers between 1 and 39 offers; PlayOn returns earlier if the match is over.
        await player.PlayOn(offers: random.Next(1, 40));

        if (!player.Mirror.IsCompleted)
        {
            await player.SayInMatch("ResignGame");
            // Resigning only asks for the end. The results must still be heard, or IsInMatch would
            // stay true and the match would be played on.
            await player.ListenToTheEnd();
        }

        Matches++;
    }

    private async Task buy()
    {
        // The others are for money.
        var prices = (await ask("GetAvailableProducts", [], "AvailableProducts")).Value["priceMap"]!.AsObject();
        var (product, price) = prices.ElementAt(random.Next(prices.Count));
        var currency = (int)price!["value"]![0]!["name"]! == communityPoints ? "VantrelXPoints" : gold;
        var opens = random.Next(2) == 0;
        // A purchase that fails is as good an answer as one that succeeds; what counts is that the
        // server replies.
        await ask(
            opens ? "PurchaseAndOpenProducts" : "PurchaseProducts",
            [("purchaseType", currency), ("productIDs", new JsonArray(product))],
            "ProductsOpened", "ProductsPurchased", "ProductPurchaseFailure");
    }

    private async Task openPacks()
    {
        // Tries each kind of pack in turn, whether or not the player has one.
        foreach (var pack in CardSet.Shipped.Belongings.Where(static one => one.Kind == BelongingKind.Pack))
        {
            await ask("OpenProductsByArchetypeID", [("archetypeID", $"{pack.ID}")], "ProductsOpened", "ProductsOpenedFailure");
        }
    }

    private async Task openChests() =>
        await ask("RedeemChest", [("archID", $"{chests[random.Next(chests.Length)].ID}")], "ChestRedeemed", "ChestUpgraded", "RedeemChestError");

    private async Task playGauntlet()
    {
        var (name, status) = await ask("SurvivalModeGetStatus", [], "SurvivalModeStatus", "SurvivalModeError");

        if (name == "SurvivalModeError")
        {
            // Whether the start succeeded isn't looked at: if not, the request for a game below is
            // expected to be refused.
            await ask("SurvivalModeStart", [("deck", (string)(await chooseDeck())["deckID"]!)], "SurvivalModeStatus", "SurvivalModeError");
        }
        else if ((string)status["Status"]!["name"]! == "SurvivalCompleted")
        {
            await ask("SurvivalModeClaimRewards", [], "SurvivalModeOver", "SurvivalModeError");
            return;
        }

        // The request below doesn't go through ask, so what was heard earlier has to be forgotten
        // here.
        player.Forget();
        await player.Say("SurvivalModePlayGame");
        await playIfFound("MatchQueueJoinFailed", "MatchRequestError");
    }

    private async Task playRun()
    {
        var states = (await ask("GetActiveDrafts", [], "ActiveDrafts")).Value["States"]!.AsObject();

        // Only drafts whose EntryID is null are played; the others are left alone.
        foreach (var (id, state) in states.Where(static state => state.Value!["EntryID"] is null))
        {
            var stage = state!["CurrentSubState"]!;

            while ((string)stage["name"]! == "Picking")
            {
                var choices = stage["SelectionInfo"]!["Choices"]!.AsArray();
                var picked = (string)choices[random.Next(choices.Count)]!;
                // Each answer brings the next stage, so the loop picks one card at a time until
                // the draft is no longer in Picking.
                stage = (await ask("DraftSelection", [("instanceID", id), ("choices", new JsonArray(picked))], "DraftStateUpdated")).Value["State"]![
                    "CurrentSubState"]!;
            }

            // A draft that has come to its rewards is always ended this way, any other one time in
            // four. The rest play one game.
            if ((string)stage["name"]! == "ClaimingRewards" || random.Next(4) == 0)
            {
                await ask("ResignDraft", [("instanceID", id)], "VantrelDraftEnded");
            }
            else
            {
                player.Forget();
                await player.Say("PlayDraftGame", ("instanceID", id));
                await playIfFound("MatchQueueJoinFailed", "MatchRequestError");
            }
        }
    }

    private async Task playTournament()
    {
        var status = (await ask("GetTournamentV2Status", [], "TournamentV2Status")).Value;
        var definitions = status["Definitions"]!.AsArray();
        var held = definitions[random.Next(definitions.Count)]!;
        var (id, round) = ((string)held["TournamentID"]!, (string)held["RoundData"]![0]!["RoundID"]!);

        // Claims what is left from all tournaments, not only from the one drawn above.
        foreach (var claim in status["UnclaimedRoundRewards"]!.AsArray())
        {
            await ask(
                "ClaimTournamentV2RoundReward",
                [
                    ("TournamentID", (string)claim!["TournamentID"]!),
                    ("RoundID", (string)claim["RoundID"]!),
                    ("PlayerID", (string)claim["PlayerID"]!),
                    ("Selection", new JsonArray()),
                ],
                "TournamentV2RoundRewards", "InvalidateTournamentV2Status");
        }

        // An active entry in the drawn tournament leads to a game in its first round; without one
        // the player joins instead.
        if (status["Entries"]!.AsArray().FirstOrDefault(entry => (string)entry!["TournamentID"]! == id && (bool)entry["Active"]!) is { } entry)
        {
            player.Forget();
            await player.Say("StartTournamentV2Game", ("TournamentID", id), ("RoundID", round), ("PlayerID", (string)entry["PlayerID"]!));
            await playIfFound("StartTournamentV2GameError", "InvalidateTournamentV2Status");
            return;
        }

        var isFree = held["EntryData"]!["EntryFees"]!.AsArray().Count == 0;
        await ask(
            "JoinTournamentV2",
            [
                ("TournamentID", id), ("Currency", isFree ? "" : gold), ("Decks", new JsonArray((string)(await chooseDeck())["deckID"]!)),
                ("Selections", new JsonArray()), ("MetaData", new JsonObject()),
            ],
            "TournamentV2Joined", "JoinTournamentFailed");
    }

    private async Task meetFriends()
    {
        // A copy, as other lives add to the dictionary meanwhile. It has at least this player, who
        // may therefore draw themselves.
        var others = people.Keys.ToArray();
        var other = others[random.Next(others.Length)];
        // Draws 2 and 3 both invite, so half of the requests are invitations and a quarter each
        // accept or remove.
        var (question, answers) = random.Next(4) switch
        {
            0 => ("AcceptFriendInvitation", new[] { "FriendAdded" }),
            1 => ("RemoveFriend", ["FriendRemoved"]),
            _ => ("CreateFriendInvitationWithAccountID", ["FriendAdded"]),
        };
        await ask(question, [("accountID", other)], [.. answers, "FriendError"]);
    }
}
