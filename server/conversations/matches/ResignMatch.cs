using vantrel.server.matches.live;

namespace vantrel.server.conversations.matches;

/// <summary>The player gives up the whole match, not only its present game.</summary>
internal sealed class ResignMatch : MatchRequest
{
    public override void Do(LiveMatch match, int seat) => match.Table.ResignMatch(seat);
}
