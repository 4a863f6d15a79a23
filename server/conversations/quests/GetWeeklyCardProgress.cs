/*
 * Sends what CardOfTheWeek works out for this account, the same message with which GetDailyQuests
 * ends its answer.
 */
using vantrel.server.accounts;
using vantrel.server.quests;
using vantrel.server.sessions;

namespace vantrel.server.conversations.quests;

/// <summary>Asks for the card of the week.</summary>
internal sealed class GetWeeklyCardProgress : Request
{
    protected override void Answer(Session session, Account account) => session.Send(CardOfTheWeek.ProgressOf(session.Server, account));
}
