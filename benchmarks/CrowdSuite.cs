/*
 * Compares how long a visit takes on a server with ten accounts and on one with ten thousand. Both
 * servers are filled first and stay open while visits alternate between them. Each visit signs in,
 * then asks one question at a time and waits for its answer before the next. The figure is the
 * ratio of the two medians, so the speed of the machine largely cancels out.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using vantrel.server;
using vantrel.server.testing;

namespace vantrel.benchmarks;

/// <summary>Whether players notice how many others there are: what the server needs for a sign-in and for all that screens ask then.</summary>
public sealed class CrowdSuite : ISuite
{
    private const int few = 10;
    private const int many = 10_000;
    /// <summary>
    /// An odd number, so that one visit stands exactly in the middle: index 20 of 41 sorted times.
    /// </summary>
    private const int visits = 41;
    private const string board = "RankedLeaderboard";

    private static readonly (string Question, string Answer)[] questions =
    [
        ("GetDeckList", "OnlineDecksFound"), ("GetAvailableProducts", "AvailableProducts"), ("GetFriendRoster", "FriendRoster"),
        ("GetTournamentV2Status", "TournamentV2Status"),
        ("GetActiveDrafts", "ActiveDrafts"), ("GetNotifications", "NotificationsRequested"),
    ];

    public void Measure(Figures figures)
    {
        using var village = fill(few);
        using var city = fill(many);
        var (quiet, busy) = (new List<double>(), new List<double>());

        // One after the other, so that both have the same machine.
        for (var i = 0; i < visits; i++)
        {
            quiet.Add(visit(village, i));
            busy.Add(visit(city, i));
        }

        figures.Add("crowd", busy.Order().ElementAt(visits / 2) / quiet.Order().ElementAt(visits / 2), "ratio", atMost: 1.2);
    }

    private static LocalServer fill(int players)
    {
        var server = LocalServer.Start();

        for (var i = 0; i < players; i++)
        {
            server.MakeAccount(Lives.NameOf(i), "secret", "one-win-from-gold");
        }

        return server;
    }

    private static double visit(LocalServer server, int number) => Task.Run(async () =>
    {
        // The clock starts before the sign-in, which therefore counts as part of the visit.
        var start = Stopwatch.GetTimestamp();
        // Only the first ten names are used, because both servers have them: visit 23 signs in as
        // number 3 on either.
        using var client = await RawClient.SignIn(server, Lives.NameOf(number % few));

        foreach (var (question, answer) in questions)
        {
            await client.Send(question);
            await hear(client, answer);
        }

        await client.Send("GetLeaderBoardRankings", new JsonObject { ["boardNames"] = new JsonArray(board), ["count"] = 100 });
        await hear(client, "LeaderBoardRankings");

        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }).GetAwaiter().GetResult();

    private static async Task hear(RawClient client, string name)
    {
        // Messages with other names are dropped, so answers have to be awaited in the order of the
        // questions.
        while ((await client.Hear()).Name != name)
        {
        }
    }
}
