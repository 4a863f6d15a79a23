/*
 * Changes a copy of the server's content while ann has entered a tournament or read its price, and
 * checks that she gets what she was told. A change to the copy takes effect when a server starts
 * on it or when ReadContent is called. The first test does the former and keeps the data in folder
 * between two servers; the second does the latter while a client is signed in. The third changes
 * no content, but uses an ID that no card or pack has.
 */
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.tournaments;
using vrk.testing;

namespace vantrel.server.tests.tournaments;

/// <summary>Tournaments are written anew while people play in them.</summary>
public sealed class ChangedTournamentTests : IDisposable
{
    /// <summary>
    /// Both lines together, so that the replacement hits this one tournament and not another that
    /// is held weekly.
    /// </summary>
    private const string name = "tournament sealed-skies\nheld weekly";

    private readonly StoppedClock clock = new();
    private readonly ContentCopy content = new();
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("changed");

    public void Dispose()
    {
        content.Dispose();
        folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData(name, "tournament other-skies\nheld weekly")]
    [InlineData(name, "tournament sealed-skies\nheld daily")]
    [InlineData("for 4 to 4 wins packs 1\nfor 4 to 4 wins chest golden\n", "")]
    public async Task WhoeverHasEntered_HasTheTimeAndThePrizesThatTheyRead(string old, string changed)
    {
        var settings = content.Settings with { Time = clock, DataFolder = folder.FullName };
        HeldTournament entered;

        using (var before = LocalServer.Start(settings))
        {
            before.MakeAccount("ann", "secret", "returning-player");
            PreparedRuns.Prepare(annOf(before), "sealed-skies", wins: 4, losses: 0, opening: null);
            // Taken from the server that still has the old content: its end is the one that ann
            // has read, and the later server has to keep to it.
            entered = before.Tournaments.Find(Assert.Single(before.Tournaments.RunsOf(annOf(before))))!;
        }

        // No server runs at this point, so the later one knows nothing but the changed content and
        // what is stored.
        content.Replace("tournaments/weekly.txt", old, changed);
        using var later = LocalServer.Start(settings);

        using (var client = await RawClient.SignIn(later, "ann"))
        {
            await client.Send("GetTournamentV2Status");
            var run = Assert.Single((await client.HearOf("TournamentV2Status"))["Entries"]!.AsArray())!;
            // The run still belongs to the tournament that she entered, under the same ID,
            // although the content may now call it otherwise or hold it daily.
            Assert.Equal(($"{entered.ID}", 4), ((string?)run["TournamentID"], (int)run["Wins"]!));
        }

        // One second before the end settling must leave the run open, and at the end itself it
        // closes.
        clock.Moved += entered.End - clock.GetUtcNow() - TimeSpan.FromSeconds(1);
        later.Tournaments.Prizes.Settle();
        Assert.True(Assert.Single(TournamentRuns.Of(annOf(later))).IsActive);
        clock.Moved += TimeSpan.FromSeconds(1);
        later.Tournaments.Prizes.Settle();
        // Packs and a chest, one prize for each of the two lines about 4 wins. In the third case
        // the content no longer has those lines, and she gets both all the same.
        Assert.Equal(2, Assert.Single(TournamentRuns.Of(annOf(later))).Prizes.Length);
        clock.Moved += TimeSpan.FromDays(2);
        later.Tournaments.Prizes.Settle();
        Assert.Contains(later.NotificationsOf("ann"), static one => one.Contains("tournaments.late", StringComparison.Ordinal));
        Assert.Empty(later.Complaints);
    }

    [Fact]
    public async Task PriceThatRises_IsPaidByWhoeverHasReadIt()
    {
        using var server = LocalServer.Start(content.Settings with { Time = clock });
        server.MakeAccount("ann", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("GetTournamentV2Status");
        await client.HearOf("TournamentV2Status");
        content.Replace("tournaments/weekly.txt", "entry gold 500", "entry gold 600");
        server.ReadContent();

        // She has read 500 and the price is 600 by now, so this is refused. Reading the status
        // again tells her the new price, and the same request then goes through.
        await enter();
        Assert.Equal("store.newprice", (string?)(await client.HearOf("JoinTournamentFailed"))["Reason"]!["id"]);
        await client.Send("GetTournamentV2Status");
        await client.HearOf("TournamentV2Status");
        await enter();
        await client.HearOf("TournamentV2Joined");

        // Sends the request without waiting for its result, because one call expects a refusal and
        // the other one success.
        Task<uint> enter() => client.Send("JoinTournamentV2", new JsonObject
        {
            ["TournamentID"] = $"{server.Tournaments.Held.First(static one => one.Of.Name == "weekend-league").ID}",
            ["Currency"] = "VantrelBux",
            ["Decks"] = new JsonArray($"{PlayerDecks.Of(annOf(server), server.Cards)[0].DeckID}"),
            ["Selections"] = new JsonArray(),
            ["MetaData"] = new JsonObject(),
        });
    }

    [Fact]
    public void WhatIsTakenOutOfTheCards_StopsNoRun()
    {
        using var server = LocalServer.Start(content.Settings with { Time = clock });
        server.MakeAccount("ann", "secret", "sealed-skies");
        // gone is a fresh ID, so nothing in the content has it. It stands where the ID of a
        // removed pack, hero or upgrade would.
        var (run, cards, gone) = (Assert.Single(server.Tournaments.RunsOf(annOf(server))), server.Cards.Set, Guid.NewGuid());
        var kite = cards.Named["Red Kite"].ID;

        var packs = SealedDecks.Give(run, gone, 6, server).Packs;
        // Asked for six packs of an unknown product, it gives six of products that exist.
        Assert.All(packs, pack => Assert.Contains(cards.Packs, one => one.ID == pack.Product));
        Assert.Equal(6, packs.Count);
        // An unknown hero is left out without an exception, and below the same goes for an unknown
        // upgrade, while the kite beside it stays.
        Assert.Empty(Heroes.Of(run with { Hero = gone, Upgrades = [kite] }, cards));
        Assert.Equal([kite], Assert.Single(new League([[]], 1, 0) { Upgrades = [[gone, kite]] }.Of(cards).Upgrades));
    }

    private static Account annOf(LocalServer server) => server.Accounts.Find("ann")!;
}
