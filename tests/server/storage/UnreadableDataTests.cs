/*
 * Overwrites what is stored for ann and checks that she can still sign in and is answered. visit
 * does both: it sends each Get request that can be read from an empty object, which needsNothing
 * finds out, so that much of what is stored has to be read. Another test damages two things that
 * ann has paid for and starts the server twice, to see the money come back once. That test alone
 * uses folder, because its data has to outlive a server.
 */
using System.Text;
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.runs;
using vantrel.server.runs.forge;
using vantrel.server.tournaments;
using vantrel.server.wire;
using vrk.testing;

namespace vantrel.server.tests.storage;

/// <summary>Whatever has become of something that is stored: its player comes in, and has all the rest.</summary>
public sealed class UnreadableDataTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("unreadable").FullName;

    /// <summary>All that clients can ask without saying more.</summary>
    private static readonly string[] questions =
        [.. Parts.Types<Request>().Where(needsNothing).Select(static type => type.Name).Where(static name => name.StartsWith("Get", StringComparison.Ordinal))];

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <param name="column">In which everything is overwritten.</param>
    [Theory]
    [InlineData("notes", "value")]
    [InlineData("attributes", "value")]
    [InlineData("entries", "changes")]
    [InlineData("chests", "contents")]
    [InlineData("runs", "run")]
    [InlineData("begunTournaments", "held")]
    [InlineData("shards", "shard")]
    [InlineData("draftTables", "draft")]
    [InlineData("matches", "game")]
    [InlineData("pieces", "text")]
    public async Task WhatCantBeRead_KeepsNobodyOut(string table, string column)
    {
        // Whoever is called to a cup begins anew before that does.
        using var server = LocalServer.Start(new() { Time = new StoppedClock() });

        // Four situations and two kinds of rubbish make eight rounds on the same server, and ann
        // is made again for each.
        foreach (var situation in (string[])["weekend-league", "lantern-cup", "night-market", "forge-midway"])
        {
            // Both are well-formed JSON: a text where something else is expected, and an object
            // that lacks everything. JSON that breaks off is the matter of the next test.
            foreach (var rubbish in (string[])["\"rubbish\"", "{}"])
            {
                server.MakeAccount("ann", "secret", situation);
                // This visit comes before the damage, so that what signing in and asking store is
                // overwritten as well.
                await visit(server);
                accountOf(server).Database.Run($"UPDATE {table} SET {column} = ?", rubbish);
                await visit(server);
            }
        }

        // Complaints are allowed but not required, as this also holds for an empty list. One of
        // another kind would mean that something failed instead of being left out.
        Assert.All(server.Complaints, static one => Assert.Contains("leaves out what it can't read", one, StringComparison.Ordinal));
    }

    /// <summary>Whoever has lost even their name signs in all the same.</summary>
    [Fact]
    public async Task WhatIsCutOff_KeepsNobodyOut()
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "returning-player");
        // This is no complete JSON, and it hits each attribute of each account at once.
        accountOf(server).Database.Run("UPDATE attributes SET value = '{'");
        await visit(server);
    }

    /// <summary>And what is damaged is kept for whoever can save it.</summary>
    [Fact]
    public async Task WhatWasPaidForIt_ComesBack_Once()
    {
        var settings = new LocalServerSettings { DataFolder = folder, Time = OrdinaryDay.Clock };
        int before;

        using (var server = LocalServer.Start(settings))
        {
            server.MakeAccount("ann", "secret", "returning-player");
            using var client = await RawClient.SignIn(server, "ann");
            var (session, ann) = (server.SessionOf("ann")!, accountOf(server));
            server.Give("ann", "gold", 10_000);
            // Taken after the gift and before anything is paid, so this is the sum that has to be
            // there again in the end.
            before = goldOf(server);

            var cup = server.Tournaments.Held.First(static one => one.Of.Name == "weekend-league");
            var run = new TournamentRun(Guid.NewGuid(), cup.ID, cup.Number, cup.Of.Name, 1) { Fee = new Money(Currency.Gold, 500) };
            // Null means that nothing stood in the way, here as with Sell below.
            Assert.Null(server.Tournaments.Enter(session, cup, run));
            server.Shop.Tell(session, ann);
            var way = RunEntries.EntryTo(Forge.Mode, server.Cards.Set).ID;
            Assert.Null(server.Shop.Sell(session, ann, "VantrelBux", [way], opens: false, static (_, _) => { }));
            // The cup's fee is 500 and the way into the forge costs at least 1, so at least 501
            // must be gone. Otherwise the refund below would prove nothing.
            Assert.InRange(goldOf(server), 0, before - 501);

            // This damages the cup's run, and the next statement the run in the forge. Both were
            // paid for, hence two refunds.
            ann.Database.Run("UPDATE runs SET run = '{}'");
            ann.Database.Run("UPDATE notes SET value = '[\"lost\"]' WHERE name = 'run Forge'");
        }

        // The first start pays back. The second one must find nothing more to pay: the gold stays
        // at the same sum, and the messages remain two.
        for (var starts = 0; starts < 2; starts++)
        {
            using var later = LocalServer.Start(settings);
            Assert.Equal(before, goldOf(later));
            Assert.Equal(2, later.NotificationsOf("ann").Count(static one => one.Contains("tournaments.refund.lost", StringComparison.Ordinal)));
            Assert.Null(later.Runs.Of(accountOf(later), Forge.Mode));
            // The damaged text itself has moved to the table unreadable, word for word.
            Assert.Contains("[\"lost\"]", accountOf(later).Database.Read("SELECT text FROM unreadable", static row => row.Text(0)));
        }
    }

    private static Account accountOf(LocalServer server) => server.Accounts.Find("ann")!;

    private static int goldOf(LocalServer server) => Ledger.BalancesOf(accountOf(server))[Currency.Gold];

    /// <summary>
    /// Tries to read an empty object as this message. NonsenseException says that something is
    /// lacking, so the question can't be sent bare. Another exception isn't caught and would fail
    /// the tests that need the list.
    /// </summary>
    private static bool needsNothing(Type message)
    {
        try
        {
            Json.Read(message.Name, Encoding.UTF8.GetBytes("{}"), message);
            return true;
        }
        catch (NonsenseException)
        {
            return false;
        }
    }

    /// <summary>Signs in, and hears all answers.</summary>
    private static async Task visit(LocalServer server)
    {
        using var client = await RawClient.SignIn(server, "ann");

        // GetRerollTime goes last, as a mark. Once its second answer has come, the questions
        // before it have had their turn, and nobody has to know how many answers there are.
        foreach (var question in questions.Append("GetRerollTime"))
        {
            await client.Send(question);
        }

        // One is among the questions, and one behind them.
        for (var answers = 0; answers < 2;)
        {
            var (number, flags, body) = await client.Read();
            Assert.NotEqual(RawClient.ConnectionError, flags);
            answers += body.Contains("\"RerollTime\"", StringComparison.Ordinal) ? 1 : 0;

            // Messages with the number 0 and acknowledgements themselves aren't acknowledged; what
            // else comes is.
            if (number != 0 && flags != RawClient.Acknowledgement)
            {
                await client.Acknowledge(number);
            }
        }
    }
}
