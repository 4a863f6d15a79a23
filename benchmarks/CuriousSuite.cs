using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using vantrel.server;
using vantrel.testing;

namespace vantrel.benchmarks;

/// <summary>
/// Whether strangers who press whatever they see meet anything that they shouldn't, wherever they begin. What they found is printed with the
/// steps that lead there. Written to a file, those can be gone again: "./bench --wander SITUATION FILE".
/// </summary>
public sealed class CuriousSuite : ISuite
{
    /// <summary>The first argument with which this program is one of them. Then come the situation, and a number of walks or a file.</summary>
    public const string Argument = "--wander";

    private const int walks = 32;
    private const int steps = 156;

    private readonly Dictionary<string, CuriousFinding> findings = [];

    /// <summary>Has the steps that led to each finding, while the others go on.</summary>
    private string folder = "";

    private int presses;

    public void Measure(Figures figures)
    {
        folder = Directory.CreateTempSubdirectory("curious-").FullName;
        inParallel(LocalServer.Situations, situation => wander(situation, $"{walks}"));
        inParallel(findings.Values.ToArray(), finding => wander(finding.Situation, fileOf(finding), finding.What));
        Directory.Delete(folder, recursive: true);

        foreach (var finding in findings.Values)
        {
            Console.WriteLine($"\n{finding.What}\n  in {finding.Situation} by\n{string.Join("\n", finding.Steps)}\n  that is\n{finding.Story}");
        }

        figures.AddAtLeast("presses", presses, "presses", 200_000);
        figures.Add("findings", findings.Count, "findings", atMost: 0);
    }

    /// <param name="output">Receives each finding in a line, then the number of presses.</param>
    /// <param name="situation">In which the player begins.</param>
    /// <param name="way">How many walks, or the file with the steps of one.</param>
    /// <param name="what">What was found on it, to leave out the steps that aren't needed for that.</param>
    public static void Run(TextWriter output, string situation, string way, string? what)
    {
        var presses = 0;

        if (!int.TryParse(way, CultureInfo.InvariantCulture, out var count))
        {
            var written = File.ReadAllLines(way);
            tell(what is null ? CuriousWalk.Along(situation, written, Console.WriteLine) : [CuriousWalk.Shorten(new CuriousFinding(what, situation, written, ""))]);
        }

        // Those who begin alike would otherwise all go the same way.
        var first = count * LocalServer.Situations.ToList().IndexOf(situation);

        for (var seed = first; seed < first + count; seed++)
        {
            var (found, pressed) = CuriousWalk.ByChance(situation, seed, steps);
            presses += pressed;
            tell(found);
        }

        output.WriteLine(presses);

        void tell(List<CuriousFinding> found)
        {
            found.ForEach(one => output.WriteLine(JsonSerializer.Serialize(one)));
            output.Flush();
        }
    }

    private static void inParallel<T>(IEnumerable<T> all, Action<T> work) =>
        Parallel.ForEach(all, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, work);

    private string fileOf(CuriousFinding finding) => Path.Combine(folder, $"{finding.Situation}, {finding.Steps.FirstOrDefault()}, {finding.Steps.Length}");

    private void wander(params string[] arguments)
    {
        // Each keeps to one core. Otherwise all their threads would be in each other's way.
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Argument, .. arguments])
        {
            RedirectStandardOutput = true, Environment = { ["DOTNET_PROCESSOR_COUNT"] = "1" },
        })!;

        while (process.StandardOutput.ReadLine() is { } line)
        {
            lock (findings)
            {
                if (int.TryParse(line, CultureInfo.InvariantCulture, out var more))
                {
                    presses += more;
                }
                else if (JsonSerializer.Deserialize<CuriousFinding>(line) is { } found
                    && (!findings.TryGetValue(found.What, out var known) || found.Steps.Length < known.Steps.Length))
                {
                    findings[found.What] = found;
                    File.WriteAllLines(fileOf(found), found.Steps);
                    Console.WriteLine($"{found.Situation}: {found.What} (see \"{fileOf(found)}\")");
                }
            }
        }
    }
}
