using vantrel.server.accounts;
using vantrel.server.conversations.legalTerms;
using vantrel.server.wire;

namespace vantrel.server.situations;

/// <summary>Has accepted the terms, so nothing is asked at the sign-in, and has something to say in matches.</summary>
internal sealed class ReturningPlayer : Situation
{
    public override void Prepare(Account account)
    {
        LegalTerms.Eula.Accept(account);
        LegalTerms.PrivacyPolicy.Accept(account);
        account.Write(new GameAttribute(AccountAttributes.Emotes, new Dictionary<string, string>
        {
            ["emote1"] = "emote.hello",
            ["emote2"] = "emote.thanks",
            ["emote3"] = "emote.goodMove",
            ["emote4"] = "emote.oops",
            ["emote5"] = "emote.thinking",
            ["emote6"] = "emote.goodGame",
        }));
    }
}
