/*
 * Builds an account that is nearly finished. Prepare starts from the full collection, then records
 * campaign progress, nights and color ladders from the shipped content. Purse adds the money and
 * the campaigns that have a price.
 */
using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.campaigns.nights;
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.profiles;
using vantrel.server.quests;

namespace vantrel.server.situations;

/// <summary>Owns everything, has won all nights and solved all puzzles, and lacks the last match of each campaign. Ranks are still ahead.</summary>
internal sealed class LastSteps : Situation
{
    public override void Prepare(Account account)
    {
        // This prepares the returning player too, so that isn't called here.
        new FullCollection().Prepare(account);
        Quests.Begin(account);
        var content = ContentSet.Shipped;
        // A campaign of 5 nodes gets its first 4, but one of puzzles gets all 5.
        Progress.Begin(account, content.Get<Campaigns>().All.SelectMany(static campaign => campaign.Nodes.SkipLast(campaign.IsOfPuzzles ? 0 : 1)));

        foreach (var chapter in content.Get<Chapters>().All)
        {
            Nights.Own(account, chapter);

            foreach (var night in chapter.Nights)
            {
                Nights.Pass(account, night);
            }
        }

        foreach (var color in Enum.GetValues<Color>())
        {
            // The points are derived from the highest level, so they follow if the ladder changes.
            ColorLadder.Begin(account, color, ColorLadder.PointsOf(ColorLadder.Highest));
        }
    }

    /// <summary>
    /// Leaves out base.Purse, so the money is just these sums; campaigns with a price of 0 get no
    /// copy.
    /// </summary>
    public override IReadOnlyList<Change> Purse(LiveContent content) =>
    [
        new Money(Currency.Gold, 1_234_567),
        new Money(Currency.Gems, 234_567),
        new Money(Currency.Shards, 654_321),
        .. content.Get<Campaigns>().All.Where(static campaign => campaign.Price > 0)
            .Select(static campaign => new Copies(campaign.ArchetypeID, 1, IsTradable: false)),
    ];
}
