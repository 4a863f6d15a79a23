using vantrel.server.campaigns;
using vantrel.server.economy.ledger;

namespace vantrel.server.economy.products;

/// <summary>Campaigns that players buy where they choose one.</summary>
internal sealed class CampaignsForSale : ProductKind
{
    public override int Place => 10;

    public override IEnumerable<Product> For(Customer customer) =>
        from campaign in customer.Server.Content.Get<Campaigns>().All
        where campaign.Price > 0
        select new Product(campaign.ArchetypeID, campaign.Price, [new Copies(campaign.ArchetypeID, 1, IsTradable: false)])
        {
            IsForOnce = true,
            IsOwned = customer.CountOf(campaign.ArchetypeID) > 0,
            News = () => Progress.Of(customer.Account, customer.Server),
        };
}
