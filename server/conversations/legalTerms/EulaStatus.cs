using vantrel.server.accounts;

namespace vantrel.server.conversations.legalTerms;

/// <summary>Whether the player still has to accept the licence agreement.</summary>
internal sealed class EulaStatus : Greeting
{
    public override object MessageFor(LocalServer server, Account account) => LegalTerms.Eula.AreAcceptedBy(account)
        ? new EulaSuccessful(LegalTerms.Eula.Version)
        : new EulaExpired(LegalTerms.Eula.Version, LegalTerms.Eula.Text);
}

internal sealed record EulaSuccessful(int Version);

internal sealed record EulaExpired(int Version, string EulaContent);
