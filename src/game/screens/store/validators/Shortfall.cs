using vantrel.store.wallet;

namespace vantrel.store.validators;

/// <summary>How much the player lacks for a price; an amount of 0 if nothing.</summary>
public readonly record struct Shortfall(CurrencyTypes Currency, int Amount)
{
    /// <summary>As it stands on a button.</summary>
    public string Words => L.LT($"store.lack.{name}", number);

    /// <summary>The same with where to get more.</summary>
    public LocalizableText Advice => new LocalizableTextVariables($"store.need{name}", new TextVariables(null, null, new() { ["[missing]"] = number }));

    private string number => L.Amount(Amount);

    private string name => Currency switch
    {
        CurrencyTypes.VantrelStones => "shards",
        CurrencyTypes.VantrelXPoints => "points",
        CurrencyTypes.RealCurrency => "gems",
        _ => "gold",
    };

    /// <param name="currency">In which the player would pay.</param>
    /// <param name="price">What they would pay.</param>
    public static Shortfall Of(CurrencyTypes currency, int price) =>
        Finder.TryFind(out WalletProvider? wallets) && wallets.Initialized ? new(currency, Math.Max(0, price - wallets.Get(currency).GetValue())) : default;
}
