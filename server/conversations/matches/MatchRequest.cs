using vantrel.server.accounts;
using vantrel.server.matches.live;
using vantrel.server.sessions;

namespace vantrel.server.conversations.matches;

/// <summary>Something that a player says in a match. It waits until the match has time for it; what is about another match is dropped.</summary>
internal abstract class MatchRequest : Request
{
    /// <summary>Of what clients name themselves and the other player's client gets as it is.</summary>
    protected const int LongestName = 100;

    public Guid GameID { get; init; }

    protected sealed override void Answer(Session session, Account account)
    {
        if (session.Server.Matches.Of(account) is var (match, seat) && match.Game.ID == GameID)
        {
            match.Post(() => Do(match, seat), session, seat);
        }
    }

    /// <summary>Runs in the match's own turn.</summary>
    public abstract void Do(LiveMatch match, int seat);
}
