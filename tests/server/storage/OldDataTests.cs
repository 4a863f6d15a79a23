/*
 * Builds databases from kept SQL dumps, starts servers on them and plays on as ann and ben, which
 * shows that older data still opens. live makes such data with today's server, and its form is
 * compared with that of the latest dump, so a changed schema fails until a new dump is kept. Dump
 * and server meet in server.db in the folder of each test, which has to be filled before the
 * server starts. A dump's name is its date, from which settingsOn sets the clock.
 */
using System.Globalization;
using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.runs.forge;
using vantrel.server.tournaments;
using vrk.testing;

namespace vantrel.server.tests.storage;

/// <summary>Data as the server has written it on some days, by their dates. Every later server has to open it.</summary>
public sealed class OldDataTests : IDisposable
{
    private const string howToKeep = "What is stored has changed. Keep it as it is now: WRITE_DATA=1 ./test OldData writes it to tests/server/storage/days.";

    private static readonly string days = Path.Combine(Repository.Root, "tests", "server", "storage", "days");
    private readonly string folder = Directory.CreateTempSubdirectory("days-").FullName;

    /// <summary>
    /// Names are dates as yyyy-MM-dd, so their ordinal order is the order of the days. Each name
    /// becomes one case of the theory.
    /// </summary>
    public static TheoryData<string> Days =>
        [.. Directory.GetFiles(days, "*.sql").Select(static file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)];

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [MemberData(nameof(Days))]
    public async Task Everybody_SignsIn_AndHasWhatTheyHad(string day)
    {
        SqlText.Read(Path.Combine(days, $"{day}.sql"), Path.Combine(folder, "server.db"));
        using var server = LocalServer.Start(settingsOn(day));

        using (var ann = await Playing.Join(server, "ann", 1, situation: null))
        {
            var account = accountOf(server, "ann");
            Assert.Equal("Mine", PlayerDecks.Of(account, server.Cards)[0].DeckName);
            Assert.NotEmpty(server.Runs.Of(account, Forge.Mode)!.Picks);
            // live ended the server in the middle of this match, so ann comes back to it and
            // doesn't queue for another.
            await ann.ComeBack();
            await ann.PlayOn(2);
            await ann.SayInMatch("ResignGame");
            await ann.ListenToTheEnd();
        }

        using (var ben = await Playing.Join(server, "ben", 1, situation: null))
        {
            await ben.ComeBack();
            await ben.Win(turn: 1);
            Assert.Equal(1, Assert.Single(TournamentRuns.Of(accountOf(server, "ben"))).Wins);
        }

        // A server that leaves something out complains instead of failing, so the steps above
        // could pass with data lost.
        Assert.Empty(server.Complaints);
        var lives = new Lives();
        lives.Check(Path.Combine(folder, "server.db"));
        Assert.Empty(lives.Faults);
    }

    /// <summary>The first servers followed the machine's clock. If that was ahead then, nobody waits a year for their next quest.</summary>
    [Fact]
    public void WhatWasStoredWhileTheClockWasAhead_IsNotStillToCome()
    {
        SqlText.Read(Path.Combine(days, "2026-12-28.sql"), Path.Combine(folder, "server.db"));
        using var server = LocalServer.Start(settingsOn("2025-12-28"));
        // The clock given to the server says noon on 2025-12-28, a year before the stored data.
        // The server has to go by the data's year, 2026, and not by the clock's.
        Assert.Equal(2026, server.Time.GetUtcNow().Year);
    }

    [Fact]
    public async Task WhatIsStoredToday_IsKeptForLaterServers()
    {
        var (today, text) = ($"{DateTimeOffset.UtcNow:yyyy-MM-dd}", Path.Combine(folder, "text.sql"));
        await live(settingsOn(today));
        // live has disposed of its server when it returns, so that one writes nothing more while
        // the database becomes text.
        SqlText.Write(Path.Combine(folder, "server.db"), text);

        if (Environment.GetEnvironmentVariable("WRITE_DATA") == "1")
        {
            // Copying comes before the comparison: today's dump is then the last by name, unless
            // there is one of a later date, and is compared with itself.
            File.Copy(text, Path.Combine(days, $"{today}.sql"), overwrite: true);
        }

        var latest = Directory.GetFiles(days, "*.sql").Order(StringComparer.Ordinal).Last();
        Assert.True(formOf(latest).SequenceEqual(formOf(text)), howToKeep);

        // Rows hold whatever a game has brought and may differ each time. What remains, the user
        // version and the statements that make the schema, has to agree line by line and in the
        // same order.
        static IEnumerable<string> formOf(string file) => File.ReadLines(file).Where(static line => !line.StartsWith("INSERT", StringComparison.Ordinal));
    }

    private static Account accountOf(LocalServer server, string name) => server.Accounts.Find(name)!;

    /// <summary>Ann has a deck of her own, a run and a match; Ben plays in a cup. In the middle of it all the server ends.</summary>
    private static async Task live(LocalServerSettings settings)
    {
        using var server = LocalServer.Start(settings);
        using var ann = await Playing.Join(server, "ann", 1, "forge-midway");
        PlayerDecks.Change(accountOf(server, "ann"), server.Cards, static decks => decks[0] = decks[0] with { DeckName = "Mine" });
        await ann.Queue("Kindling");
        await ann.PlayOn(6);

        using var ben = await Playing.Join(server, "ben", 1, "lantern-cup");
        await ben.Say("GetTournamentV2Status");
        await ben.HearOf("TournamentV2Status");
        var clock = (StoppedClock)settings.Time;
        clock.Moved += TimeSpan.FromSeconds(15);
        await ben.HearOf("TournamentV2MatchReady");
        // Ben hasn't said that he is ready. After this minute his match begins without that, so
        // that the dump holds one in progress.
        clock.Moved += TimeSpan.FromSeconds(60);
        await ben.Listen();
    }

    /// <summary>It is noon on that day, whenever the test runs.</summary>
    private LocalServerSettings settingsOn(string day)
    {
        var (clock, midnight) = (new StoppedClock(), DateTimeOffset.Parse(day, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal));
        // For "2026-12-28" midnight is 00:00 UTC and the clock has to show 12:00 UTC. Moved is the
        // distance from what the new clock shows to that moment. AssumeUniversal keeps the
        // machine's time zone out of it.
        clock.Moved = midnight.AddHours(12) - clock.GetUtcNow();
        return new() { DataFolder = folder, Time = clock };
    }
}
