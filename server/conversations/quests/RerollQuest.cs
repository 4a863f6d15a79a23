/*
 * Has one quest exchanged by Quests.Exchange, which returns a reason if it refuses and null if it
 * is done. That result alone decides which of the two messages is sent.
 */
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.quests;

/// <summary>The player wants another quest in place of one.</summary>
internal sealed class RerollQuest : Request
{
    public required Guid QuestID { get; init; }

    protected override void Answer(Session session, Account account) =>
        session.Send(session.Server.Quests.Exchange(session, account, QuestID) is { } reason ? new QuestRerollError(reason) : new QuestRerolled());
}

internal sealed record QuestRerolled;

internal sealed record QuestRerollError(LocalizableText Reason);
