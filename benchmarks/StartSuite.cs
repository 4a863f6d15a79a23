/*
 * Starts the built game as a process of its own and takes the times it prints, first alone, then
 * against a local server with 30,000 definitions. Measure calls run for each goal, and run calls
 * start six times and takes the middle of the last five. All starts share one temporary folder,
 * where later ones find what earlier ones left. The server keeps its data there as well and is
 * disposed at the end of the try block, before the folder is deleted.
 */
using System.Diagnostics;
using System.Globalization;
using vantrel.navigation;
using vantrel.server;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>
/// How long the player waits from the start of the program. It has run before, so that files are there and nothing has to be
/// downloaded.
/// </summary>
public sealed class StartSuite : ISuite
{
    private const int starts = 5;

    private static readonly string program = Path.Combine(Repository.Root, "artifacts/game/vantrel.client");

    public void Measure(Figures figures)
    {
        var folder = Directory.CreateTempSubdirectory("start-");

        try
        {
            var times = run(folder.FullName, "home");
            figures.Add("window", times["window"], "s", atMost: 1);
            figures.Add("home-shown", times["home"], "s", atMost: 2);

            var port = ServerProcess.FindPort();
            var settings = new LocalServerSettings
            {
                Port = port,
                Definitions = 30_000,
                DataFolder = Path.Combine(folder.FullName, "vantrel-server"),
                HostFolder = Repository.PackedContent,
                IsForDevelopers = true,
            };
            using var server = LocalServer.Start(settings);
            var gateway = string.Create(CultureInfo.InvariantCulture, $"127.0.0.1:{port}");
            figures.Add("home-shown-30000", run(folder.FullName, "home", "--gateway", gateway)["home"], "s", atMost: 2.5);
            times = run(folder.FullName, "search", "--gateway", gateway, "--scene", nameof(VtrScenes.Collection));
            figures.Add("search-30000", times["search"], "s", atMost: 1.8);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>When the player has what, in seconds: the middle of several starts, after one that does not count.</summary>
    private static Dictionary<string, double> run(string folder, string goal, params string[] options)
    {
        start(folder, goal, options);
        // ToArray makes the starts happen here, once and one after another. Without it, each name
        // looked up below would start the game again.
        var times = Enumerable.Range(0, starts).Select(_ => start(folder, goal, options)).ToArray();
        // Each name gets its own middle: 1.1, 0.9, 3.0, 1.0 and 1.2 give 1.1, so one slow start
        // does no harm. The names are those of the first start, and the others must have them too.
        return times[0].Keys.ToDictionary(name => name, name => times.Select(time => time[name]).Order().ElementAt(starts / 2));
    }

    private static Dictionary<string, double> start(string folder, string goal, string[] options)
    {
        var call = new ProcessStartInfo(
            program,
            ["play", "--situation", "returning-player", "--until", goal, "--for", "60", "--data", Path.Combine(folder, "player"), .. options])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };

        // There the program finds the certificates of a server that runs beside it.
        call.Environment["XDG_DATA_HOME"] = folder;
        using var process = Process.Start(call)!;
        // Read at the same time as the output. Otherwise the game could block on a full error pipe
        // while this side waits for its output to end.
        var log = process.StandardError.ReadToEndAsync();
        // Only lines of three parts that end in "s" count: "home 1.42 s" becomes 1.42 under
        // "home". A name may come only once, or ToDictionary throws.
        var times = process.StandardOutput.ReadToEnd().Split('\n').Select(line => line.Split(' ')).Where(line => line is [_, _, "s"])
            .ToDictionary(line => line[0], line => double.Parse(line[1], CultureInfo.InvariantCulture));
        process.WaitForExit();
        // A game that ended without reaching the goal fails here, with its error output in the
        // message.
        return times.ContainsKey(goal)
            ? times
            : throw new InvalidOperationException($"The game never came as far as \"{goal}\". It said:\n{log.Result}");
    }
}
