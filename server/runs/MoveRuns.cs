using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.runs;

/// <summary>A match moves its run on. The client shows the run as soon as it hears of the match's end, so it knows of it before.</summary>
internal sealed class MoveRuns : Aftermath
{
    public override bool IsForEveryMatch => true;

    public override void Follow(Played played, VantrelGameCompleted told) =>
        played.Server.Runs.GoOn(played.Account, played.Game, played.Result.Winner is null ? null : played.HasWon, told);
}
