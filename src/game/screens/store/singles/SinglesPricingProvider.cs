using vantrel.cards;
using vantrel.store.singles.messages;
using vrk.core.archetypes;
using vrk.core.serverData;

namespace vantrel.store.singles;

/// <summary>Knows what single cards cost in shards, and what the player gets for theirs. A service of the scene.</summary>
[LoadedAtSignIn]
public sealed class SinglesPricingProvider : ServerData<SinglesPrices>
{
    /// <summary>The message that asks for the cards that have prices of their own.</summary>
    internal const string ExceptionsQuestion = "RequestOverridePrices";

    private SinglesPrices prices = new();
    private OverridePrices exceptions = new();

    public PriceMap Buying { get; private set; } = new(new Dictionary<Rarities, int>(), new Dictionary<ArchetypeID, int>());

    public PriceMap Selling { get; private set; } = new(new Dictionary<Rarities, int>(), new Dictionary<ArchetypeID, int>());

    protected override void OnStarted()
    {
        base.OnStarted();
        session.AddListener<OverridePrices>(takeExceptions);
    }

    /// <summary>The answer for all cards comes last: with it, all is there.</summary>
    protected override void ask()
    {
        session.WriteSimpleMessage(ExceptionsQuestion);
        session.WriteSimpleMessage("RequestSinglesPrices");
    }

    protected override void take(SinglesPrices answer)
    {
        prices = answer;
        map();
    }

    protected override void forget()
    {
        (prices, exceptions) = (new SinglesPrices(), new OverridePrices());
        map();
    }

    private void takeExceptions(OverridePrices answer)
    {
        exceptions = answer;
        map();
        markDirty();
    }

    private void map() => (Buying, Selling) = (new PriceMap(prices.BuyPrices, exceptions.BuyPrices), new PriceMap(prices.SellPrices, exceptions.SellPrices));
}
