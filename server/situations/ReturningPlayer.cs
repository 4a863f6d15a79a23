using vantrel.server.accounts;
using vantrel.server.conversations.legalTerms;
using vantrel.server.conversations.matches;
using vantrel.server.friends;
using vantrel.server.leagues;
using vantrel.server.quests;
using vantrel.server.wire;

namespace vantrel.server.situations;

/// <summary>Has accepted the terms, so nothing is asked at the sign-in, has something to say in matches, and has their quests for today.</summary>
internal sealed class ReturningPlayer : Situation
{
    public override void Prepare(Account account)
    {
        LegalTerms.Eula.Accept(account);
        LegalTerms.PrivacyPolicy.Accept(account);
        Quests.Begin(account, ("play-primal", 14), ("win-three", 1), ("gauntlet", 0));
        account.SetNote(Companions.KnowsAll, true);

        // Tournaments are open to them, and their first rank is still ahead.
        Leagues.Set(account, "Expedition", new Standing { Season = Season.Of(Calendar.FirstDayOf(account)).Number, Played = Standing.PlacementMatches - 1 });
        account.Write(new GameAttribute(AccountAttributes.Emotes, VantrelSetAvatarEmotes.Everybodys));
    }
}
