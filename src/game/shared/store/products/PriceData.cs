using vantrel.store.wallet;

namespace vantrel.store.products;

/// <summary>What something costs in one currency.</summary>
public abstract class PriceData(CurrencyTypes currency, float price) : DataComponent
{
    public CurrencyTypes Currency => currency;

    public float Price => price;

    /// <summary>As the player reads it.</summary>
    public virtual string DisplayPrice => L.Amount(price);

    /// <summary>Whether the player has that much.</summary>
    public abstract bool CanAfford { get; }
}
