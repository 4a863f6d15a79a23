using System.Globalization;
using vantrel.store.wallet;

namespace vantrel.store.products;

/// <summary>What something costs in one currency.</summary>
public abstract class PriceData(CurrencyTypes currency, float price) : DataComponent
{
    public CurrencyTypes Currency => currency;

    public float Price => price;

    /// <summary>As the player reads it.</summary>
    public virtual string DisplayPrice => price.ToString("N0", CultureInfo.CurrentCulture);

    /// <summary>Whether the player has that much.</summary>
    public abstract bool CanAfford { get; }
}
