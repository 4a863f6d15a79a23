/*
 * Notes the current version on the account and then confirms it; PrivacyPolicyStatus compares that
 * same note.
 */
using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.legalTerms;

/// <summary>The player accepts the privacy policy.</summary>
internal sealed class SetAccountPrivacyPolicyVersion : Request
{
    public required Guid AccountID { get; init; }

    protected override void Answer(Session session, Account account)
    {
        // Noted before the confirmation goes out, so a failure here leaves the client without one.
        LegalTerms.PrivacyPolicy.Accept(account);
        session.Send(new PrivacyPolicySetForAccount(account.ID));
    }
}

internal sealed record PrivacyPolicySetForAccount(Guid AccountID);
