using vantrel.server.matches.live;

namespace vantrel.server.conversations.matches;

internal sealed class ResignGame : MatchRequest
{
    /// <summary>Which game of a match it is.</summary>
    public int GameNum { get; init; } = 1;

    public override void Do(LiveMatch match, int seat)
    {
        // The next one may have begun meanwhile.
        if (GameNum == match.Game.Series.Played + 1)
        {
            match.Table.Resign(seat);
        }
    }
}
