using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.quests;

/// <summary>Asks when there is another quest.</summary>
internal sealed class GetNextDailyQuestTime : Request
{
    protected override void Answer(Session session, Account account) => session.Send(NextDailyQuestTime.For(session.Server, account));
}

/// <param name="Time">In milliseconds since 1970.</param>
internal sealed record NextDailyQuestTime(bool Available, long Time)
{
    public static NextDailyQuestTime For(LocalServer server, Account account)
    {
        var (isDue, next) = server.Quests.NextOf(account);
        return new NextDailyQuestTime(isDue, next.ToUnixTimeMilliseconds());
    }
}

/// <summary>Clients ask only after a change of the account, and the sign-in waits for it.</summary>
internal sealed class TellNextQuest : Greeting
{
    public override object MessageFor(Session session, Account account) => NextDailyQuestTime.For(session.Server, account);
}
