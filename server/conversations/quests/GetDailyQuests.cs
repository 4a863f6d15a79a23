using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.quests;

/// <summary>Asks for new quests, as clients do once a day has begun. The answer is what has changed in the account.</summary>
internal sealed class GetDailyQuests : Request
{
    protected override void Answer(Session session, Account account)
    {
        session.Server.Quests.Give(account, session);

        // With the day a season may have ended, for cups too.
        _ = session.Server.Leagues.StandingsOf(account);
        session.Send(session.Server.Points.Of(account));
    }
}
