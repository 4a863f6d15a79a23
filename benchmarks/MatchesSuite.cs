/*
 * Plays numbered matches on one thread per processor against a single local server and gathers the
 * outcome in shared fields. Measure plays a warm-up, notes the memory, plays the rest and
 * compares. The outer play hands out the numbers, and the inner one plays a match and records its
 * result or fault. The fields are read only once all threads have been joined. The slowest
 * decision is measured apart, on a server of its own.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using vantrel.cards.archetypes;
using vantrel.server;
using vantrel.testing;
using vrk.core.attributes;

namespace vantrel.benchmarks;

/// <summary>
/// Whole matches against the computer over real lines that break now and then, several at once. Players choose by chance, and check at
/// every question that they know all they should.
/// </summary>
public sealed class MatchesSuite : ISuite
{
    /// <summary>
    /// The end of the numbering, warm-up included, so 970 matches count towards the rate.
    /// </summary>
    private const int matches = 1000;
    private const int warmUp = 30;

    /// <summary>In one of so many matches the board is full from the start.</summary>
    private const int everyFull = 10;

    /// <summary>
    /// In seconds. A match with a longer wait counts as stuck even if it was played to its end.
    /// </summary>
    private const int longestSilence = 5;

    /// <summary>Twelve units and sites for each player, ten cards, and power for all of them.</summary>
    private const string fullBoard =
        ";hand=1.11,1.15,1.16,1.64,1.59,1.47,1.46,1.53,1.37,1.1;power=4x1.1,4x1.2,4x1.3,4x1.4,4x1.5" +
        ";play=1.10,1.21,1.22,1.29,1.33,1.34,1.39,1.46,1.57,1.58,2.7,2.14";

    /// <summary>
    /// The server keeps a broken session this long, and memoryAtRest waits twice as long, so the
    /// two have to change together.
    /// </summary>
    private static readonly TimeSpan forgetting = TimeSpan.FromSeconds(5);

    /// <summary>
    /// Won and played for each deck. A finished match adds one to Played for each of its two sides.
    /// </summary>
    private readonly ConcurrentDictionary<string, (int Won, int Played)> decks = [];
    private readonly ConcurrentBag<string> faults = [];
    private TimeSpan slowestPing;
    private int stuck;
    private int played;
    private int lost;
    private int differences;

    public void Measure(Figures figures)
    {
        AttributeDefinitions.Initialize(VantrelAttributes.Definitions);
        using var server = LocalServer.Start(new LocalServerSettings { ThinkingTime = TimeSpan.FromMilliseconds(10), ReconnectDuration = forgetting });
        play(server, 0, warmUp);
        var before = memoryAtRest();
        // Started after the first rest and read before the second, since each rest sleeps ten
        // seconds that would lower the rate.
        var start = Stopwatch.GetTimestamp();
        play(server, warmUp, matches);
        var minutes = Stopwatch.GetElapsedTime(start).TotalMinutes;
        var memory = memoryAtRest();
        // Refused answers are told apart by the text of the complaint and taken off the other
        // complaints below, so that none counts twice.
        var refused = server.Complaints.Count(complaint => complaint.Contains("nobody allowed", StringComparison.Ordinal));

        figures.AddAtLeast("rate", (matches - warmUp) / minutes, "matches/min", 100);
        figures.Add("stuck", stuck, "matches", 0);
        figures.Add("refused", refused, "answers", 0);
        figures.Add("complaints", server.Complaints.Count - refused, "complaints", 0);
        figures.Add("differences", differences, "matches", 0);
        figures.Add("slowest-decision", slowestDecision().TotalSeconds, "s", 1);
        figures.Add("slowest-ping", slowestPing.TotalSeconds, "s", 0.5);
        figures.Add("memory", memory / (double)before, "ratio", 1.1);
        // Warm-up matches are included, but those that ended in an exception are in neither
        // number.
        figures.AddAtLeast("wins-of-the-computer", 100.0 * lost / played, "%", 95);

        foreach (var (deck, (won, played)) in decks.OrderByDescending(deck => deck.Value.Won / (double)deck.Value.Played))
        {
            Console.WriteLine($"{deck} has won {won} of {played}.");
        }

        foreach (var fault in faults.Concat(server.Complaints))
        {
            Console.WriteLine(fault);
        }
    }

    /// <summary>Once the server has forgotten the sessions of those who are gone.</summary>
    private static long memoryAtRest()
    {
        Thread.Sleep(2 * forgetting);
        return GC.GetTotalMemory(forceFullCollection: true);
    }

    /// <summary>When it thinks as long as it does with people, where there is most to think about.</summary>
    private static TimeSpan slowestDecision()
    {
        // Half a second in place of the ten milliseconds used for the many matches, so the limit
        // of one second leaves as much again.
        using var server = LocalServer.Start(new LocalServerSettings { ThinkingTime = TimeSpan.FromSeconds(0.5) });
        using var player = new HeadlessPlayer(server, "player");
        player.Play(0, fullBoard);
        return server.LongestThought;
    }

    private void play(LocalServer server, int first, int end)
    {
        // Increment returns the raised number, so starting one below makes the first match number
        // first. All threads share the counter, and no number is played twice.
        var next = first - 1;
        var threads = Enumerable.Range(0, Environment.ProcessorCount).Select(_ => new Thread(() =>
        {
            for (var number = Interlocked.Increment(ref next); number < end; number = Interlocked.Increment(ref next))
            {
                // Each match has a player name of its own, so matches running side by side don't
                // share one.
                using var player = new HeadlessPlayer(server, $"player{number}") { HasBadLine = true };
                play(player, number);
            }
        })).ToArray();

        Array.ForEach(threads, thread => thread.Start());
        Array.ForEach(threads, thread => thread.Join());
    }

    private void play(HeadlessPlayer player, int number)
    {
        try
        {
            // Numbers ending in 9 get the full board, which is one match in ten.
            var hasWon = player.Play(number, number % everyFull == everyFull - 1 ? fullBoard : "");
            Interlocked.Increment(ref played);
            Interlocked.Add(ref lost, hasWon ? 0 : 1);
            // Whatever isn't a win for the player is a win for the other deck.
            var (own, other) = HeadlessPlayer.DecksOf(number);
            count(own, hasWon);
            count(other, !hasWon);
        }
        catch (MatchDifferenceException difference)
        {
            Interlocked.Increment(ref differences);
            faults.Add(difference.Message);
        }
        catch (Exception fault)
        {
            // Anything but a difference counts as stuck. Catching everything also keeps the other
            // matches going, as an exception that leaves a thread ends the process.
            Interlocked.Increment(ref stuck);
            faults.Add($"Match {number}{(player.Session.Initialized ? "" : $", whose session ended by {player.Session.LastDisconnect}")}: {fault}");
        }

        // Comparing and replacing the slowest ping has to be one step, or a thread could overwrite
        // a slower ping with its own.
        lock (faults)
        {
            stuck += player.LongestWait.TotalSeconds > longestSilence ? 1 : 0;
            slowestPing = player.SlowestPing > slowestPing ? player.SlowestPing : slowestPing;
        }
    }

    /// <summary>
    /// The update may run again when threads meet on the same deck, which does no harm because it
    /// only computes a new pair: (3, 7) becomes (4, 8) after a win and (3, 8) after a loss.
    /// </summary>
    private void count(string deck, bool hasWon) =>
        decks.AddOrUpdate(deck, (hasWon ? 1 : 0, 1), (_, known) => (known.Won + (hasWon ? 1 : 0), known.Played + 1));
}
