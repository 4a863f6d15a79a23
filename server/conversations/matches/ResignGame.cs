using vantrel.server.matches.live;

namespace vantrel.server.conversations.matches;

internal sealed class ResignGame : MatchRequest
{
    /// <summary>Which game of a match it is.</summary>
    public int GameNum { get; init; }

    protected override void Do(LiveMatch match, int seat) => match.Table.Resign(seat);
}
