/*
 * Runs two servers at once on one data folder and lets the same player sign in to both, as if the
 * game were open in two windows. The tests check that the latest sign-in is the one that counts,
 * that each server sees what was done through the other, and that a match can move between them
 * without being counted twice. For the comparison of everything, `isQuestion` divides the requests
 * into those that ask and those that act, `ask` sends one and gathers what comes back, and
 * `describe` puts all the answers into one text.
 */
using System.Text.Json.Nodes;
using vantrel.server.cards;
using vantrel.server.conversations;
using vantrel.server.conversations.matches;
using vantrel.server.decks;
using vantrel.server.matches.telling;
using vantrel.server.wire;
using vrk.testing;

namespace vantrel.server.tests.sessions;

/// <summary>Somebody has opened the game twice. Each window has a server of its own, and both servers have the same data.</summary>
public sealed class OpenedTwiceTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("server-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task OnlyWhereThePlayerHasSignedInLast_AnythingIsDone()
    {
        using var server = LocalServer.Start(new() { DataFolder = folder });
        using var other = LocalServer.Start(new() { DataFolder = folder });
        server.MakeAccount("ann", "secret", "returning-player");
        using var first = await RawClient.SignIn(server, "ann");
        using var second = await RawClient.SignIn(other, "ann");

        // The second window has signed in by now, so this upload must be turned away. That "old"
        // does not come back in the second window shows that it was not stored either.
        await first.Send("SetClientStorage", new JsonObject { ["data"] = "old" });
        await first.HearOf("AccountDuplicateLogin");
        await second.Send("GetClientStorage");
        Assert.NotEqual("old", (string?)(await second.HearOf("ClientStorageRetrieved"))["data"]);

        // They go on in the first window after all.
        using var again = await RawClient.SignIn(server, "ann");
        // A ping asks for nothing, yet the window has to learn from the server that it has been
        // replaced. The ping itself must still be answered, or the loop below would not end.
        await second.Send(1, RawClient.PingPong, """{"name":"Ping","value":{}}""");

        while ((await second.Read()).Flags != RawClient.PingPong)
        {
            // It hears something else first.
        }

        await second.HearOf("AccountDuplicateLogin");
    }

    /// <summary>They do all that there is to do, now here, now there. A server that had kept some of it to itself would know better than the data.</summary>
    [Fact]
    public async Task WhatIsDoneInOneWindow_TheOtherKnows()
    {
        // Both servers and the fresh one at the end get the same stopped clock, so passing time
        // can't make their answers differ.
        var settings = new LocalServerSettings { DataFolder = folder, Time = new StoppedClock() };
        using var server = LocalServer.Start(settings);
        using var other = LocalServer.Start(settings);
        server.MakeAccount("ann", "secret", "forge-midway");
        server.Give("ann", "gold", 20_000);
        var account = server.Accounts.Find("ann")!;
        // A fixed seed, so that a failure can be repeated.
        var rubbish = new Rubbish(1);

        // Each server has two turns, and before its second one the other has changed the data.
        // Anything kept in memory since the first turn would be out of date by then.
        foreach (var window in (LocalServer[])[server, other, server, other])
        {
            var client = await RawClient.SignIn(window, "ann");
            // Identifiers that exist, for the rubbish to use, so that some requests get past the
            // first checks. They are gathered anew in each turn because requests may change which
            // decks there are.
            var things = CardSet.Shipped.Belongings.Select(static one => one.ID).Concat(PlayerDecks.Of(account, window.Cards).Select(static one => one.DeckID));
            string[] known = [.. things.Select(static one => $"{one}")];

            // Requests of matches are left out, and so are questions, which `describe` asks.
            foreach (var message in Parts.Types<Request>().Where(static type => !type.IsAssignableTo(typeof(MatchRequest)) && !isQuestion(type)))
            {
                // Some are too much for the server.
                if (await ask(client, message.Name, rubbish.Any(message, known)) is null)
                {
                    // After null the connection is over, and the remaining requests need a new
                    // one.
                    client.Dispose();
                    client = await RawClient.SignIn(window, "ann");
                }
            }

            client.Dispose();
            // The text isn't needed here. Asking for everything makes the server load what it
            // might be tempted to keep, before the other window changes it.
            await describe(window);
        }

        using var fresh = LocalServer.Start(settings);
        // The fresh server knows nothing but the data. The last turn was the other server's, so
        // `server` agrees only if it has noticed those changes.
        Assert.Equal(await describe(fresh), await describe(server));
        Assert.DoesNotContain(server.Complaints.Concat(other.Complaints), static one => one.Contains("the server failed", StringComparison.Ordinal));
    }

    /// <summary>Its clock runs on in the window that they have left.</summary>
    [Fact]
    public async Task AMatch_IsAsThePlayerHasLeftIt_InWhicheverWindow()
    {
        using var server = LocalServer.Start(new() { DataFolder = folder });
        // Turns last ten minutes here, so none runs out while the test plays on in the second
        // window.
        using var other = LocalServer.Start(new() { DataFolder = folder, TurnTime = TimeSpan.FromMinutes(10), AnswerTime = TimeSpan.FromMinutes(10) });
        using var first = await Playing.Join(server, "ann", 1);
        var account = server.Accounts.Find("ann")!;
        server.Matches.Begin(server.Registry.Of(account)!, server.Matches.AnySetup(), new Purpose("Versus") { IsTimed = true }, "Ranked");
        await first.HearOf("MatchFound");
        await first.Listen();
        // The first server's own match object, kept to be ended later, when the player has long
        // gone on elsewhere.
        var left = server.Matches.Of(account)!.Value.Match;

        using var second = await Playing.Join(other, "ann", 2, situation: null);
        await second.ComeBack();
        await second.Listen();

        // Playing on to round 3 makes the record longer than what the first server had when the
        // player left it.
        while (other.Matches.Of(account)!.Value.Match.Table.Match.Round < 3)
        {
            await second.PlayOn(1);
            await second.Listen();
        }

        using var again = await Playing.Join(server, "ann", 3, situation: null);
        await again.ComeBack();
        // The first server has to go on from the other's record and not from its own older match.
        // The records are compared as text.
        Assert.Equal($"{other.Matches.Of(account)!.Value.Match.Table.Match.Record}", $"{server.Matches.Of(account)!.Value.Match.Table.Match.Record}");
        // Giving up the abandoned match must have no effect. If it counted, two matches would have
        // been played below instead of one.
        left.GiveUp(0);
        await Patience.Until(() => left.IsOver);
        await again.Win(turn: 4);
        Assert.Equal((1, 1), (account.Note<int>("MatchesWonAgainstComputer"), server.Leagues.StandingsOf(account)["Constructed"].Played));
    }

    /// <summary>
    /// A request is a question only if its name contains "Get" and none of its members can be set.
    /// One that carries data is therefore among the requests that act, whatever its name.
    /// </summary>
    private static bool isQuestion(Type message) =>
        message.Name.Contains("Get", StringComparison.Ordinal) && Json.Options.GetTypeInfo(message).Properties.All(static member => member.Set is null);

    /// <summary>All that the server tells a client that asks for everything.</summary>
    private static async Task<string> describe(LocalServer server)
    {
        // This is a sign-in like any other and replaces an earlier one of ann's, so callers must
        // be done with their own client.
        using var client = await RawClient.SignIn(server, "ann");
        var heard = client.Greetings.Select(static one => $"{one.Key} {one.Value.ToJsonString()}").ToList();

        foreach (var question in Parts.Types<Request>().Where(isQuestion))
        {
            // A question that ends the connection adds nothing.
            heard.AddRange(await ask(client, question.Name, new JsonObject()) ?? []);
        }

        // Sorted, because the order in which messages arrive is of no interest, only what they
        // say.
        return string.Join('\n', heard.Order(StringComparer.Ordinal));
    }

    /// <returns>What the server says to it; null if it has had enough of the client.</returns>
    private static async Task<List<string>?> ask(RawClient client, string name, JsonNode value)
    {
        await client.Send(name, value);
        // A request may have several answers or none, so a second one with a known answer follows
        // it. When the reroll time arrives, everything said before it belongs to the first
        // request.
        await client.Send("GetRerollTime");
        var heard = new List<string>();

        while (true)
        {
            var (number, flags, body) = await client.Read();

            if (flags == RawClient.ConnectionError || body.Contains("\"RerollTime\"", StringComparison.Ordinal))
            {
                return flags == RawClient.ConnectionError ? null : heard;
            }

            // Bare acknowledgements and messages without a number are no answers. The others have
            // to be acknowledged as they are read.
            if (number != 0 && flags != RawClient.Acknowledgement)
            {
                await client.Acknowledge(number);
                heard.Add(body);
            }
        }
    }
}
