using System.Diagnostics;
using vantrel.server.testing;

namespace vantrel.benchmarks;

/// <summary>
/// Whether a thousand players get through a day of matches, purchases, runs, tournaments and friends, while lines break and the server is
/// killed, and then have what they were given and haven't paid.
/// </summary>
public sealed class LivesSuite : ISuite
{
    private const int players = 1000;
    private const int things = 12;
    private const int atOnce = 200;
    private const int kills = 10;

    public void Measure(Figures figures)
    {
        var folder = Directory.CreateTempSubdirectory("lives-").FullName;
        var lives = new Lives();
        var start = Stopwatch.GetTimestamp();
        IReadOnlyList<string> complaints;
        var killed = 0;

        using (var server = new ServerProcess(folder, players))
        {
            var day = Task.Run(() => lives.Live(server.Address, players, things, atOnce));

            // Spread over what is lived, however fast that goes.
            while (!day.Wait(TimeSpan.FromMilliseconds(100)))
            {
                if (killed < kills && lives.Done > (killed + 1L) * players * things / (kills + 1))
                {
                    server.Kill();
                    killed++;
                }
            }

            complaints = server.Complaints;
        }

        lives.Check(Path.Combine(folder, "server.db"));
        Directory.Delete(folder, recursive: true);
        figures.AddAtLeast("days-lived", lives.Days, "days", players);
        figures.AddAtLeast("server-killed", killed, "times", kills);
        figures.Add("faults", lives.Faults.Count, "faults", atMost: 0);
        figures.Add("complaints", complaints.Count, "complaints", atMost: 0);
        Console.WriteLine($"{lives.Matches} matches, {lives.Comebacks} comebacks, {Stopwatch.GetElapsedTime(start).TotalSeconds:0} s");

        foreach (var fault in lives.Faults.Concat(complaints).Take(50))
        {
            Console.WriteLine(fault);
        }
    }
}
