/*
 * Checks the status against the four accepted words before handing it to Friends.TellPresence.
 */
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.friends;

/// <summary>The player says whether they want to be spoken to.</summary>
internal sealed class SetCurrentPresence : Request
{
    public required string Status { get; init; }

    protected override void Answer(Session session, Account account)
    {
        // The comparison is exact, so "away" in lower case ends in the exception and nothing is
        // told.
        if (Status is not ("Online" or "InGame" or "Away" or "Offline"))
        {
            throw new NonsenseException($"Nobody can be {Status}.");
        }

        session.Server.Friends.TellPresence(session, Status);
    }
}
