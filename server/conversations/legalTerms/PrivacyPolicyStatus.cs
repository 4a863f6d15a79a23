using vantrel.server.accounts;

namespace vantrel.server.conversations.legalTerms;

/// <summary>Whether the player still has to accept the privacy policy.</summary>
internal sealed class PrivacyPolicyStatus : Greeting
{
    public override object MessageFor(LocalServer server, Account account) => LegalTerms.PrivacyPolicy.AreAcceptedBy(account)
        ? new PrivacyPolicySuccessful(LegalTerms.PrivacyPolicy.Version)
        : new PrivacyPolicyExpired(LegalTerms.PrivacyPolicy.Version, LegalTerms.PrivacyPolicy.Text);
}

internal sealed record PrivacyPolicySuccessful(int Version);

internal sealed record PrivacyPolicyExpired(int Version, string PrivacyPolicyContent);
