using vantrel.server.accounts;
using vantrel.server.conversations.legalTerms;

namespace vantrel.server.situations;

/// <summary>Has accepted the terms, so nothing is asked at the sign-in.</summary>
internal sealed class ReturningPlayer : Situation
{
    public override void Prepare(Account account)
    {
        LegalTerms.Eula.Accept(account);
        LegalTerms.PrivacyPolicy.Accept(account);
    }
}
