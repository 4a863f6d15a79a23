using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.campaigns.guided;
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.tips;

namespace vantrel.server.situations;

/// <summary>All lamps burn, and everything behind them is new to the player, who can pay for a first run.</summary>
internal sealed class JustIntroduced : Situation
{
    /// <summary>The account is through with the campaign that introduces players.</summary>
    public static void PassIntroduction(Account account)
    {
        Progress.BeginAtTheBeginning(account);
        Progress.Begin(account, [new Node("the-road"), .. Enumerable.Range(1, 6).Select(static number => new Node($"lamp {number}"))]);
        GuidedWords.Learn(account, CardSet.Shipped, ContentSet.Shipped.Get<GuidedMatches>().All);
    }

    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        PassIntroduction(account);
    }

    public override IReadOnlyList<Change> Purse(LiveContent content) => [.. content.Get<Economy>().Beginning, new Money(Currency.Gold, 10_000)];
}
