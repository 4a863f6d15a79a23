/*
 * Offers chapters that have a price and, for each night of any chapter, a gift. All are bought
 * once, and productOf counts them as owned when the customer has a copy of the product's own ID.
 */
using vantrel.server.campaigns.nights;
using vantrel.server.conversations;
using vantrel.server.economy.ledger;
using vantrel.server.wire;

namespace vantrel.server.economy.products;

/// <summary>Chapters of nights, and what players can have besides for each night.</summary>
internal sealed class ChaptersForSale : ProductKind
{
    public override int Place => 11;

    public override string? Part => "Campaign";

    public override IEnumerable<Product> For(Customer customer)
    {
        foreach (var chapter in customer.Server.Content.Get<Chapters>().All)
        {
            if (chapter.Price > 0)
            {
                // Shared by the two functions below and new for each chapter. Together must run
                // before News, which would otherwise send null in place of the attribute.
                var owned = null as GameAttribute;
                yield return productOf(chapter.ProductID, chapter.Price, customer) with
                {
                    Together = () => owned = Nights.Own(customer.Account, chapter),
                    News = () => new AccountPropertiesUpdated(customer.Account.ID, [owned!]),
                };
            }

            // Stands outside the condition, so the nights of a chapter without a price have their
            // gifts too.
            foreach (var night in chapter.Nights)
            {
                var gift = productOf(night.GiftID, night.GiftPrice, customer);
                // Adds a second copy to the gift's own; only the gift's own decides whether it is
                // owned.
                yield return gift with { Contents = [.. gift.Contents, new Copies(night.Glitter, 1, IsTradable: false)] };
            }
        }
    }

    private static Product productOf(Guid id, int price, Customer customer) => new(id, price, [new Copies(id, 1, IsTradable: false)])
    {
        IsForOnce = true,
        IsOwned = customer.CountOf(id) > 0,
    };
}
