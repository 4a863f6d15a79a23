using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.cards;
using vantrel.server.matches.records;
using vantrel.server.matches.state;

namespace vantrel.server.situations;

/// <summary>Has won against five of those who wait along the road. Each match there is one attack from won.</summary>
internal sealed class RoadHalfWay : Situation
{
    /// <summary>Nobody of theirs can block it.</summary>
    private const string attacker = "Storm Heron";

    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        Progress.Begin(account, Enumerable.Range(1, 5).Select(static number => new Node($"road {number}")));
    }

    public override MatchSetup Shorten(MatchSetup match, CardSet cards) => match with
    {
        One = match.One with { InPlay = [[Printings.Of(cards)[cards.Named[attacker].Number]]] },
        Other = match.Other with { Health = 1 },
        First = 0,
    };
}
