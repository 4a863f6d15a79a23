using vantrel.server.accounts;
using vantrel.server.campaigns.nights;
using vantrel.server.quests;
using vantrel.server.sessions;

namespace vantrel.server.conversations.quests;

/// <summary>Asks for new quests, as clients do once a day has begun. They hear of all that changes with it.</summary>
internal sealed class GetDailyQuests : Request
{
    protected override void Answer(Session session, Account account)
    {
        session.Server.Quests.Give(account, session);

        // With the day a season may have ended, for cups too.
        _ = session.Server.Leagues.StandingsOf(account);
        session.Send(session.Server.Points.Of(account));
        session.Send(Nights.TellOf(account, session.Server));
        session.Send(CardOfTheWeek.ProgressOf(session.Server, account));
    }
}
