using vantrel.match.messages;
using vantrel.match.state;

namespace vantrel.ways;

/// <summary>Shows the player what came of a match, and leads them on. Matches themselves know no other screens.</summary>
public sealed class WaysOutOfMatches : Component
{
    [Authored]
    private CurrentMatch match = null!;

    protected override void OnStarted()
    {
        match.Completed += showNews;
        match.Left += leadOn;
    }

    private static void showNews(VantrelGameCompleted message) => CommandUtil.Execute(new VantrelGameCompletedCommand(message));

    private static void leadOn() => CommandUtil.Execute(new MatchEndedCommand());
}
