/*
 * Loses a match on the test board while an analytics manager that only listens notes the action
 * codes, and checks that 238000 is reported without 238100.
 */
using vantrel.analytics;

namespace vantrel.match.tests.flow;

/// <summary>What is told of matches in which players are introduced.</summary>
public sealed class OnboardingMatchReportsTests
{
    [Fact]
    public void WhoDies_IsReported()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Board");
        var reports = game.Add<Reports>();
        reports.Object.Tag = Finder.TAG;
        OnboardingAnalyticsManager.SelectNode(2, 3);
        game.RunFrames(3);
        game.Find<TestBoard>().Lose();
        game.RunUntil(() => reports.Heard.Contains(238000));
        Assert.DoesNotContain(238100, reports.Heard);
    }

    private sealed class Reports : AnalyticsManager
    {
        public List<int> Heard { get; } = [];

        /// <summary>
        /// Keeps the code instead of passing the message to the base class; messages of other types
        /// are dropped.
        /// </summary>
        protected override void send(BaseAnalyticsData message)
        {
            if (message is OnboardingAnalyticsData { ActionCode: var code })
            {
                Heard.Add(code);
            }
        }
    }
}
