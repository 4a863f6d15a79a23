using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using vantrel.server;
using vantrel.testing.curious;

namespace vantrel.benchmarks;

/// <summary>
/// Strangers press whatever they see, wherever they begin, and go other ways each time, some of them with a friend. What they shouldn't have met
/// is printed with the steps that lead there. "./bench --help" explains the options.
/// </summary>
public sealed class CuriousHunt
{
    public const string Name = "curious";

    /// <summary>The first argument with which this program is one of the strangers. Behind it stands one way; without it they are read, one a line.</summary>
    public const string Argument = "--wander";

    private const int steps = 156;

    /// <summary>On one of so many ways there are two of them.</summary>
    private const int walksPerPair = 4;

    /// <summary>Whoever hunts for a shorter time may have nothing to check for some promise.</summary>
    private const int enough = 50_000;

    /// <summary>Nobody takes longer for one way.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(10);

    private readonly Lock gate = new();
    private readonly long start = Stopwatch.GetTimestamp();
    private readonly Dictionary<string, CuriousFinding> findings = [];

    /// <summary>Each is a situation and a seed. What was found goes first, to leave out steps: a situation, the file with them, and what was found.</summary>
    private readonly LinkedList<string[]> ways = [];

    /// <summary>Has the steps that led to each finding, while the others go on.</summary>
    private readonly string folder = Directory.CreateTempSubdirectory("curious-").FullName;

    private readonly int seed = Random.Shared.Next(1_000_000);
    private readonly int walks = 32;
    private readonly int cores = Environment.ProcessorCount;
    private readonly TimeSpan limit = TimeSpan.MaxValue;
    private int presses;

    /// <summary>How often there was something to check, by what players are promised.</summary>
    private readonly SortedDictionary<string, int> checks = [];

    private CuriousHunt(string[] options)
    {
        string[] all = [.. LocalServer.Situations];
        var chosen = new HashSet<string>();

        for (var i = 0; i < options.Length; i++)
        {
            switch (options[i])
            {
                case "--seed":
                    seed = number(ref i);
                    break;

                case "--walks":
                    walks = number(ref i);
                    break;

                case "--cores":
                    cores = number(ref i);
                    break;

                case "--minutes":
                    limit = TimeSpan.FromMinutes(number(ref i));
                    break;

                case var situation when all.Contains(situation):
                    chosen.Add(situation);
                    break;

                case var unknown:
                    throw new ArgumentException($"There is no option or situation {unknown}. The situations are: {string.Join(", ", all)}.");
            }
        }

        // Those who begin alike would otherwise all go the same way.
        for (var walk = 0; walk < walks * all.Length; walk++)
        {
            if (all[walk % all.Length] is var situation && (chosen.Count == 0 || chosen.Contains(situation)))
            {
                ways.AddLast([situation, $"{seed + walk}"]);
            }
        }

        int number(ref int i) => ++i < options.Length && int.TryParse(options[i], NumberStyles.None, CultureInfo.InvariantCulture, out var found)
            ? found
            : throw new ArgumentException($"{options[i - 1]} needs a number.");
    }

    /// <returns>Whether all was as it should be.</returns>
    /// <exception cref="ArgumentException">An option makes no sense.</exception>
    public static bool Run(TextWriter output, string[] options)
    {
        var hunt = new CuriousHunt(options);
        Console.WriteLine($"To go the same ways again: --seed {hunt.seed}");

        // Each stands still nearly half of the time, while its server does something.
        Thread[] strangers = [.. Enumerable.Range(0, hunt.cores * 3 / 2).Select(_ => new Thread(hunt.send))];
        Array.ForEach(strangers, static stranger => stranger.Start());
        Array.ForEach(strangers, static stranger => stranger.Join());
        Directory.Delete(hunt.folder, recursive: true);

        foreach (var finding in hunt.findings.Values)
        {
            Console.WriteLine($"\n{finding.What}\n  in {finding.Situation} by\n{string.Join("\n", finding.Steps)}\n  that is\n{finding.Story}");
        }

        Console.WriteLine($"\nThere was something to check\n{string.Join("\n", hunt.checks.Select(static check => $"  {check.Value} times for {check.Key}"))}");
        string[] silent = hunt.presses < enough ? [] : [.. hunt.checks.Where(static check => check.Value == 0).Select(static check => check.Key)];
        Array.ForEach(silent, static promise => Console.WriteLine($"{promise} finds nothing to check any more: what does it know by a name that has changed?"));
        output.WriteLine($"{hunt.presses} presses, {hunt.findings.Count} findings");
        return hunt.presses > 0 && hunt.findings.Count + silent.Length == 0;
    }

    /// <summary>Is one of them.</summary>
    /// <param name="output">Receives how it went, in a line for each way.</param>
    /// <param name="way">A situation, and a seed or a file with steps; then what was found by these. None to read them.</param>
    public static void Wander(TextWriter output, string[] way)
    {
        if (way.Length > 0)
        {
            wander(output, way[0], way[1], way.ElementAtOrDefault(2));
        }

        while (way.Length == 0 && Console.In.ReadLine() is { } line)
        {
            Wander(output, JsonSerializer.Deserialize<string[]>(line)!);
        }
    }

    private static void wander(TextWriter output, string situation, string way, string? what)
    {
        CuriousOutcome outcome;

        if (int.TryParse(way, CultureInfo.InvariantCulture, out var seed))
        {
            // Not the chance with which the players themselves begin: all who are two would have something else in common.
            var areTwo = new Random(seed + walksPerPair).Next(walksPerPair) == 0;
            outcome = CuriousWalk.ByChance(situation, seed, steps, areTwo);

            // Whatever has gone wrong after the first may only follow from it.
            outcome = outcome with { Found = [.. outcome.Found.Take(1)] };
        }
        else
        {
            var written = File.ReadAllLines(way);
            outcome = what is null
                ? CuriousWalk.Along(situation, written, Console.WriteLine)
                : new CuriousOutcome([CuriousWalk.Shorten(new CuriousFinding(what, situation, written, ""))], Presses: 0, Checks: []);
        }

        output.WriteLine(JsonSerializer.Serialize(outcome));
        output.Flush();
    }

    /// <summary>Sends a stranger out until all ways were gone or time is up.</summary>
    private void send()
    {
        Process? stranger = null;

        while (next() is { } way)
        {
            // Each keeps to one core. Otherwise all their threads would be in each other's way.
            stranger ??= Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Argument])
            {
                RedirectStandardInput = true, RedirectStandardOutput = true, Environment = { ["DOTNET_PROCESSOR_COUNT"] = "1" },
            })!;

            using var end = new Timer(static stranger => ((Process)stranger!).Kill(), stranger, patience, Timeout.InfiniteTimeSpan);
            stranger.StandardInput.WriteLine(JsonSerializer.Serialize(way));

            if (stranger.StandardOutput.ReadLine() is { } line)
            {
                note(JsonSerializer.Deserialize<CuriousOutcome>(line)!);
            }
            else
            {
                note(new CuriousFinding("the whole game ends, or never gets on", way[0], [$"seed {way[1]}"], ""));
                stranger.Dispose();
                stranger = null;
            }
        }

        stranger?.StandardInput.Close();
        stranger?.WaitForExit();
        stranger?.Dispose();
    }

    private string[]? next()
    {
        lock (gate)
        {
            if (Stopwatch.GetElapsedTime(start) > limit || ways.First is not { Value: var way })
            {
                return null;
            }

            ways.RemoveFirst();
            return way;
        }
    }

    private void note(CuriousOutcome outcome)
    {
        lock (gate)
        {
            presses += outcome.Presses;

            foreach (var (promise, times) in outcome.Checks)
            {
                checks[promise] = checks.GetValueOrDefault(promise) + times;
            }
        }

        outcome.Found.ForEach(note);
    }

    private void note(CuriousFinding found)
    {
        lock (gate)
        {
            if (findings.TryGetValue(found.What, out var known) && known.Steps.Length <= found.Steps.Length)
            {
                return;
            }

            findings[found.What] = found;

            if (known is null)
            {
                var file = Path.Combine(folder, $"{found.Situation} {findings.Count}");
                File.WriteAllLines(file, found.Steps);
                Console.WriteLine($"after {presses} presses, in {found.Situation}: {found.What} (see \"{file}\")");
                ways.AddFirst([found.Situation, file, found.What]);
            }
        }
    }
}
