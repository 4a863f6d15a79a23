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
            ["emote1"] = "emote.wellplayed",
            ["emote2"] = "emote.greet",
            ["emote3"] = "emote.thanks",
            ["emote4"] = "emote.curse",
            ["emote5"] = "emote.oops",
            ["emote6"] = "emote.taunt",
        }));
    }
}
