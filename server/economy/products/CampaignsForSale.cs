/*
 * Offers each campaign that has a price, followed by its premium edition if that has one too.
 * CampaignsInStore inherits all of this and only turns the filter round, so a campaign belongs to
 * exactly one of the two kinds. Products are made afresh for each customer, as what they own
 * decides the price and contents of the premium edition.
 */
using vantrel.server.campaigns;
using vantrel.server.conversations.campaigns;
using vantrel.server.economy.ledger;
using vantrel.server.rewards;

namespace vantrel.server.economy.products;

/// <summary>Campaigns that players buy where they choose one, and their premium editions.</summary>
internal class CampaignsForSale : ProductKind
{
    public override int Place => 10;

    public override string? Part => "Campaign";

    protected virtual bool isInStore => false;

    public override IEnumerable<Product> For(Customer customer)
    {
        // A campaign without a price is passed over together with its premium edition, even if
        // that has a price.
        foreach (var campaign in customer.Server.Content.Get<Campaigns>().All.Where(campaign => campaign.Price > 0 && campaign.IsInStore == isInStore))
        {
            var isOpen = customer.CountOf(campaign.ArchetypeID) > 0;
            // News is a function so that progress is read when it is called, not when the product
            // is listed.
            yield return new Product(campaign.ArchetypeID, campaign.Price, [new Copies(campaign.ArchetypeID, 1, IsTradable: false)])
            {
                IsForOnce = true,
                IsOwned = isOpen,
                News = () => Progress.Of(customer.Account, customer.Server),
            };

            if (campaign.PremiumPrice > 0)
            {
                yield return premiumOf(campaign, customer, isOpen);
            }
        }
    }

    private static Product premiumOf(Campaign campaign, Customer customer, bool isOpen)
    {
        var (copy, price) = (new Copies(campaign.PremiumID, 1, IsTradable: false), campaign.PremiumPrice);
        // The premium price includes the campaign. At 700 and 2000, whoever has the campaign pays
        // 1300 for the premium copy alone; anybody else pays 2000 and gets both.
        var product = isOpen
            ? new Product(campaign.PremiumID, price - campaign.Price, [copy])
            : new Product(campaign.PremiumID, price, [copy, new Copies(campaign.ArchetypeID, 1, IsTradable: false)]);
        // Holds for both variants. The prizes aren't among the contents; they are granted when
        // Together runs, under a cause that is the same at each call for this edition.
        return product with
        {
            IsForOnce = true,
            IsOwned = customer.CountOf(campaign.PremiumID) > 0,
            News = () => Progress.Of(customer.Account, customer.Server),
            Together = () => customer.Server.Rewards.Grant(
                customer.Account,
                $"premium edition {campaign.PremiumID}",
                [new VantrelEntitlementReward("campaign.premium", campaign.NameKey, campaign.PremiumPrizes)]),
        };
    }
}

/// <summary>Those that lie in the store instead.</summary>
internal sealed class CampaignsInStore : CampaignsForSale
{
    public override int Place => 11;

    public override string? Part => "Store";

    public override (string Section, string Category)? Category => ("Main", "Totems");

    protected override bool isInStore => true;
}
