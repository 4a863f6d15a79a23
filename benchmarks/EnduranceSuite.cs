using System.Collections.Concurrent;
using System.Diagnostics;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.server;
using vantrel.testing;
using vrk.core.match.selection.choices;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>Whether the whole game holds, match after match, and whatever happens to its line.</summary>
public sealed class EnduranceSuite : ISuite
{
    private const int matches = 50;
    private const int settled = 5;
    private const int several = 10;
    private const int cuts = 100;
    private const int players = 8;

    /// <summary>When a player is killed: what <see cref="PlayerProcess"/> says then.</summary>
    private static readonly string[] moments = ["turn", "waits", "question", "fight", "over", "first hand", "turn", "waits"];

    /// <summary>One in which the first player is asked a lot.</summary>
    private const string askingMatch =
        "3 kindling;health=60;hand=1.10,1.18,1.11,1.15,1.64,1.41,1.17,2.4;power=10x1.1,5x1.3,5x1.5;play=1.7 high-water;health=60;play=1.43,1.45";

    private readonly ConcurrentBag<string> faults = [];

    public void Measure(Figures figures)
    {
        measureMemory(figures);
        measureCuts(figures);
        var folder = Directory.CreateTempSubdirectory("kills-");
        measureKills(figures, folder.FullName);
        folder.Delete(recursive: true);

        foreach (var fault in faults)
        {
            Console.WriteLine(fault);
        }
    }

    /// <summary>In one run of the game, quicker than life, which draws once a second.</summary>
    private void measureMemory(Figures figures)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        var player = new RestlessPlayer(game, seed: 1);

        // Pictures that are kept for later take 100 MB more after one match than after another. What never goes raises the least of several.
        var early = Enumerable.Range(settled, several).Min(playUntil);
        figures.Add("memory", Enumerable.Range(matches - several + 1, several).Min(playUntil) / early, "ratio", atMost: 1.1);
        string[] complaints = [.. game.Log.Where(static line => !line.StartsWith(nameof(LogLevel.Info), StringComparison.Ordinal))];
        figures.Add("log", complaints.Length, "complaints", atMost: 0);
        Array.ForEach(complaints, faults.Add);

        double playUntil(int match)
        {
            for (var frame = 0; player.Matches < match; frame++)
            {
                game.Host.Screen.IsWatched = frame % 30 == 0;
                player.RunFrame();
            }

            // The garbage counts for nothing, all else does: pictures aren't among the runtime's own memory.
            GC.Collect();
            GC.WaitForPendingFinalizers();
            GC.Collect();
            return Environment.WorkingSet;
        }
    }

    /// <summary>Several games at once, each as quick as for a player. What they know must be what the server knows, whenever they are asked.</summary>
    private void measureCuts(Figures figures)
    {
        var left = cuts;
        var comebacks = new ConcurrentBag<double>();
        var threads = Enumerable.Range(0, players).Select(number => new Thread(() =>
        {
            try
            {
                play(number, () => Interlocked.Decrement(ref left) >= 0, comebacks);
            }
            catch (Exception fault)
            {
                faults.Add($"{fault}");
            }
        })).ToArray();

        Array.ForEach(threads, thread => thread.Start());
        Array.ForEach(threads, thread => thread.Join());
        figures.AddAtLeast("cuts-survived", comebacks.Count, "cuts", cuts);
        figures.Add("back-after-cut", comebacks.DefaultIfEmpty().Max(), "s", atMost: 5);
    }

    private static void play(int seed, Func<bool> mayCut, ConcurrentBag<double> comebacks)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        var session = SessionProvider.Find();
        var id = session.SessionID;
        var random = new Random(seed);
        var player = new RestlessPlayer(game, seed)
        {
            Asked = question =>
            {
                if (question is not IMulliganChoice)
                {
                    game.Server.RequireSame(game.Server.Sessions.Single().Username!, MatchQueues.Find().GetSelectionTimeline!);
                }
            },
        };

        while (mayCut())
        {
            play(random.Next(20));
            var line = game.Server.Sessions.Single();
            var isDead = random.Next(2) == 0;

            // The line is silent, or it breaks and there is no other.
            line.Misbehaviour.Silent = isDead;
            game.Server.SetReachable(isDead);

            if (!isDead)
            {
                line.Cut();
            }

            play(random.Next(2, 41));
            line.Misbehaviour.Silent = false;
            game.Server.SetReachable(true);
            var start = Stopwatch.GetTimestamp();
            Waiting.Until(() => !session.Reconnecting, () => play(0.1));

            if (session.SessionID != id)
            {
                throw new InvalidOperationException("The session is another one.");
            }

            comebacks.Add(Stopwatch.GetElapsedTime(start).TotalSeconds);
        }

        // The last one has to prove itself as well.
        play(20);

        void play(double seconds)
        {
            var start = Stopwatch.GetTimestamp();

            for (var frame = 1; frame * HeadlessGame.FrameTime <= seconds; frame++)
            {
                player.RunFrame(HeadlessGame.FrameTime);
                SpinWait.SpinUntil(() => Stopwatch.GetElapsedTime(start).TotalSeconds >= frame * HeadlessGame.FrameTime);
            }
        }
    }

    /// <summary>Two players in processes of their own play each other, and one is killed and started again.</summary>
    private void measureKills(Figures figures, string folder)
    {
        using var server = LocalServer.Start(
            new LocalServerSettings { AuthorityFolder = folder, HostFolder = EmptyHost.Folder, OpponentPatience = TimeSpan.FromHours(1) });
        server.MakeAccount("ann", "secret", "returning-player");
        server.MakeAccount("bob", "secret", "returning-player");
        server.BeginMatch("ann", askingMatch, "bob");
        PlayerProcess start(string name) => new(server, folder, name, Path.Combine(folder, name));

        using var bob = start("bob");
        bob.Ignore();
        var ann = start("ann");
        var back = 0;

        try
        {
            foreach (var moment in moments)
            {
                var game = listen(moment)[moment.Length..];
                ann.Dispose();
                ann = start("ann");

                // After the result there is nothing to come back to.
                listen(moment == "over" ? nameof(VtrScenes.Landing) : game);
                back++;
            }

            listen("over");
            back -= bob.HasEnded ? 1 : 0;
        }
        catch (InvalidOperationException fault)
        {
            faults.Add(fault.Message);
        }

        ann.Dispose();
        figures.AddAtLeast("kills-survived", back, "kills", moments.Length);

        string listen(string awaited)
        {
            while (ann.Listen() is { } news)
            {
                if (news.Contains(awaited, StringComparison.Ordinal))
                {
                    return news;
                }
            }

            throw new InvalidOperationException($"After {back} kills a player can't go on.");
        }
    }
}
