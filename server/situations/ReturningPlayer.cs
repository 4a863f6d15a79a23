using vantrel.server.accounts;
using vantrel.server.conversations.legalTerms;
using vantrel.server.conversations.matches;
using vantrel.server.wire;

namespace vantrel.server.situations;

/// <summary>Has accepted the terms, so nothing is asked at the sign-in, and has something to say in matches.</summary>
internal sealed class ReturningPlayer : Situation
{
    public override void Prepare(Account account)
    {
        LegalTerms.Eula.Accept(account);
        LegalTerms.PrivacyPolicy.Accept(account);
        account.Write(new GameAttribute(AccountAttributes.Emotes, VantrelSetAvatarEmotes.Everybodys));
    }
}
