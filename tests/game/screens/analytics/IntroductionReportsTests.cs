/*
 * Starts a new player on the campaign map and reads the server's log to see that one onboarding
 * report, with action code 0, comes of it.
 */
using System.Collections.Concurrent;
using vantrel.navigation;

namespace vantrel.tests.analytics;

/// <summary>What whoever runs the server reads of the first steps of a new player.</summary>
public sealed class IntroductionReportsTests
{
    [Fact]
    public void WhoeverComesToTheMap_IsReportedOnce()
    {
        var lines = new ConcurrentQueue<string>();
        using var game = new SignedInGame("new-player", nameof(VtrScenes.AdvancedCampaign), server: new() { IntroducesPlayers = true, Log = lines.Enqueue });
        game.WaitForThreads(() => reports().Any(), elapsed: 0.001);
        // The wait ends with the first report. Five more frames give a second one time to turn up,
        // on which Assert.Single would fail.
        game.RunFrames(5);
        Assert.EndsWith("\"actionCode\":0}", Assert.Single(reports()), StringComparison.Ordinal);

        IEnumerable<string> reports() => lines.Where(static line => line.Contains(" analytics onboarding ", StringComparison.Ordinal));
    }
}
