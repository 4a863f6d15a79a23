using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.quests;

/// <summary>Asks whether the player can exchange a quest today.</summary>
internal sealed class GetRerollTime : Request
{
    protected override void Answer(Session session, Account account) => session.Send(new RerollTime(
        session.Server.Quests.MayExchange(account), session.Server.Quests.NextOf(account).Next.ToUnixTimeMilliseconds()));
}

/// <param name="Time">When they can do that again, in milliseconds since 1970.</param>
internal sealed record RerollTime(bool Available, long Time);
