using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.economy.packs;
using vantrel.server.economy.products;
using vantrel.server.sessions;

namespace vantrel.server.conversations.store;

/// <summary>Asks how the store is laid out, and hears it again when that changes.</summary>
internal sealed class GetStoreSchema : Request
{
    protected override void Answer(Session session, Account account) => session.Send(StoreSchema.For(session.Server, account));
}

/// <param name="NonWeightedPacks">Those that may bring more of a card than a deck can hold while others are missing.</param>
/// <param name="IsNextPackSpecial">Whether the next pack that the player opens surely holds a legend.</param>
/// <param name="PackContents">What is in every pack, and how likely.</param>
/// <param name="GemHeaps">What money buys.</param>
internal sealed record StoreSchema(
    StoreSection[] Sections, Guid[] NonWeightedPacks, bool IsNextPackSpecial, PackContentsTold PackContents, Dictionary<Guid, GemHeap> GemHeaps)
{
    public static StoreSchema For(LocalServer server, Account account)
    {
        var customer = server.Shop.CustomerFor(account);
        var kinds = ProductKind.All.Where(kind => kind.Category is not null)
            .Select(kind => (Place: kind.Category!.Value, Products: kind.For(customer).ToArray()))
            .ToArray();

        // The ready-made deck of which the player lacks least, which is also the cheapest.
        var nearest = kinds.Where(kind => kind.Place == ReadyDecks.Shelf)
            .SelectMany(kind => kind.Products)
            .Where(product => !product.IsOwned)
            .MinBy(product => product.Gold);
        kinds = [.. kinds, (("Main", "Promo"), nearest is null ? [] : [nearest])];
        return new StoreSchema(
            [.. kinds.GroupBy(kind => kind.Place.Section).Select(section => new StoreSection(section.Key, [.. section
                .GroupBy(kind => kind.Place.Category, kind => kind.Products)
                .Select(category => new StoreCategory(
                    category.Key, [.. category.SelectMany(products => products).OrderBy(product => product.IsOwned).Select(product => product.ID)]))]))],
            [],
            server.Packs.IsLegendNext(account),
            PackContentsTold.Of(customer.Economy.Packs),
            kinds.SelectMany(kind => kind.Products).Where(product => product.Money is not null).ToDictionary(
                product => product.ID, product => new GemHeap(product.Contents[0].Amount, product.Money!.Value)));
    }
}

internal sealed record StoreSection(string Name, StoreCategory[] Categories);

/// <param name="Products">Those that the player has already come last.</param>
internal sealed record StoreCategory(string Name, Guid[] Products);

internal sealed record PackContentsTold(int Commons, int Uncommons, int Rares, int Shards, int LegendOneIn, int LegendWithin)
{
    public static PackContentsTold Of(PackRules rules) => new(
        rules.Cards[Rarity.Common], rules.Cards[Rarity.Uncommon], rules.Cards[Rarity.Rare], rules.Shards, rules.LegendOneIn, rules.LegendWithin);
}

internal sealed record GemHeap(int Gems, int Money);
