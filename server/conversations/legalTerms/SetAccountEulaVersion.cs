/*
 * Notes the current version on the account and then confirms it; EulaStatus compares that same
 * note.
 */
using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.legalTerms;

/// <summary>The player accepts the licence agreement.</summary>
internal sealed class SetAccountEulaVersion : Request
{
    public required Guid AccountID { get; init; }

    protected override void Answer(Session session, Account account)
    {
        // The request names no version, so the server's present one is what counts as accepted.
        LegalTerms.Eula.Accept(account);
        session.Send(new EulaSetForAccount(account.ID));
    }
}

internal sealed record EulaSetForAccount(Guid AccountID);
