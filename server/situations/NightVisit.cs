using vantrel.server.accounts;
using vantrel.server.campaigns.nights;
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.economy.ledger;
using vantrel.server.matches.records;

namespace vantrel.server.situations;

/// <summary>Is asked about the first night at the sign-in. Each match of a chapter is one attack from won.</summary>
internal sealed class NightVisit : Situation
{
    public override void Prepare(Account account)
    {
        new MarketDay().Prepare(account);
        Nights.Await(account);
    }

    public override IReadOnlyList<Change> Purse(LiveContent content) => new MarketDay().Purse(content);

    public override MatchSetup Shorten(MatchSetup match, CardSet cards) => new RoadHalfWay().Shorten(match, cards);
}
