/*
 * Decides from the version noted on the account whether the player must be asked again. The
 * policy's text is looked up and sent only if that version is below the current one; otherwise the
 * version alone goes out.
 */
using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.legalTerms;

/// <summary>Whether the player still has to accept the privacy policy.</summary>
internal sealed class PrivacyPolicyStatus : Greeting
{
    public override object MessageFor(Session session, Account account) => LegalTerms.PrivacyPolicy.AreAcceptedBy(account)
        ? new PrivacyPolicySuccessful(LegalTerms.PrivacyPolicy.Version)
        : new PrivacyPolicyExpired(LegalTerms.PrivacyPolicy.Version, LegalTerms.PrivacyPolicy.TextFor(session));
}

internal sealed record PrivacyPolicySuccessful(int Version);

internal sealed record PrivacyPolicyExpired(int Version, string PrivacyPolicyContent);
