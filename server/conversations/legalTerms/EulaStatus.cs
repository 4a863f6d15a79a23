/*
 * Greets a session by comparing the version noted on the account with the current one. Whoever is
 * up to date gets the version alone; anyone else also gets the text to accept, in the session's
 * language.
 */
using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.legalTerms;

/// <summary>Whether the player still has to accept the licence agreement.</summary>
internal sealed class EulaStatus : Greeting
{
    public override object MessageFor(Session session, Account account) => LegalTerms.Eula.AreAcceptedBy(account)
        ? new EulaSuccessful(LegalTerms.Eula.Version)
        : new EulaExpired(LegalTerms.Eula.Version, LegalTerms.Eula.TextFor(session));
}

internal sealed record EulaSuccessful(int Version);

internal sealed record EulaExpired(int Version, string EulaContent);
