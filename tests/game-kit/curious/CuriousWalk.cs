using System.Diagnostics;
using System.Text.RegularExpressions;
using vantrel.server;

namespace vantrel.testing.curious;

/// <summary>What a <see cref="CuriousPlayer"/> met, and how they came there.</summary>
/// <param name="What">The same for the same fault.</param>
/// <param name="Situation">In which they began.</param>
/// <param name="Steps">All that they did, as they are written down.</param>
/// <param name="Story">The last of them as they went, and what was to be seen.</param>
public sealed record CuriousFinding(string What, string Situation, string[] Steps, string Story);

/// <summary>How it went.</summary>
/// <param name="Found">What they shouldn't have met.</param>
/// <param name="Presses">How often they have pressed something.</param>
/// <param name="Checks">How often there was something to check, by what players are promised.</param>
public sealed record CuriousOutcome(List<CuriousFinding> Found, int Presses, Dictionary<string, int> Checks);

/// <summary>Has a <see cref="CuriousPlayer"/> walk through a game of their own.</summary>
public static partial class CuriousWalk
{
    private static readonly TimeSpan longestShortening = TimeSpan.FromMinutes(3);

    /// <param name="situation">In which they begin.</param>
    /// <param name="seed">From which all follows that they do.</param>
    /// <param name="steps">After so many they close the game and come back.</param>
    /// <param name="areTwo">Whether they have a friend there, who begins in the same situation.</param>
    public static CuriousOutcome ByChance(string situation, int seed, int steps, bool areTwo) =>
        go(situation, seed, areTwo, players =>
        {
            players.Do(new CuriousStep("seed", seed));

            while (players.Steps.Count < steps && !players.IsOver)
            {
                players.Step();
            }

            if (!players.IsOver)
            {
                players.Do(new CuriousStep("reopen"));
            }
        });

    /// <summary>Does again what was written down.</summary>
    /// <param name="situation">In which they begin.</param>
    /// <param name="steps">Each in a line.</param>
    /// <param name="watch">Is told of each step as it went.</param>
    public static CuriousOutcome Along(string situation, IEnumerable<string> steps, Action<string>? watch = null) =>
        go(situation, seedOf(steps), steps.Any(static step => CuriousStep.Parse(step).IsFriends), players =>
        {
            foreach (var step in steps)
            {
                if (!players.IsOver)
                {
                    players.Do(CuriousStep.Parse(step));
                    watch?.Invoke(players.Story[^1]);
                }
            }
        });

    /// <summary>Leaves out whatever isn't needed for the same to happen.</summary>
    public static CuriousFinding Shorten(CuriousFinding finding)
    {
        ArgumentNullException.ThrowIfNull(finding);

        var start = Stopwatch.GetTimestamp();

        for (var length = finding.Steps.Length / 2; length > 0; length /= 2)
        {
            // Often it happens sooner then.
            for (var end = finding.Steps.Length;
                end > 0 && Stopwatch.GetElapsedTime(start) < longestShortening;
                end = Math.Min(end - length, finding.Steps.Length))
            {
                string[] fewer = [.. finding.Steps[..Math.Max(0, end - length)], .. finding.Steps[end..]];
                finding = Along(finding.Situation, fewer).Found.Find(again => again.What == finding.What) ?? finding;
            }
        }

        return finding;
    }

    private static int seedOf(IEnumerable<string> steps) => steps.Select(CuriousStep.Parse).FirstOrDefault(static step => step.What == "seed").Number;

    private static CuriousOutcome go(string situation, int seed, bool areTwo, Action<Company> walk)
    {
        var found = new List<CuriousFinding>();
        var steps = new List<CuriousStep>();
        using var players = new Company(seed, steps, tell);

        try
        {
            // That decides who plays whom in a cup.
            var clock = new StoppedClock { Start = OrdinaryDay.Noon + TimeSpan.FromSeconds(seed % 1800), WakesSleepers = true };
            var (host, server) = (null as SignedInGame, new LocalServerSettings { Time = clock, Seed = (uint)seed });
            players.Join(() => host = new SignedInGame(situation, SignedInGame.Anywhere, server: server));

            if (areTwo)
            {
                players.Join(host!.Invite);
            }

            walk(players);
        }
        catch (Exception failure)
        {
            tell($"{failure.GetType().Name}: {failure.Message}", $"{failure}");
        }

        return new CuriousOutcome(found, players.Presses, players.Checks);

        void tell(string what, string story)
        {
            what = identities().Replace(what, "…");

            if (!found.Exists(known => known.What == what))
            {
                found.Add(new CuriousFinding(what, situation, [.. steps.Select(static step => $"{step}")], story));
            }
        }
    }

    /// <summary>Other ones each time.</summary>
    [GeneratedRegex(@"[0-9a-f]{8}-[0-9a-f-]{27}|\d{9,}")]
    private static partial Regex identities();
}
