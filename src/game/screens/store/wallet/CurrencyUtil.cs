namespace vantrel.store.wallet;

public static class CurrencyUtil
{
    /// <summary>What is paid with here where a price is in this currency.</summary>
    public static CurrencyTypes DeterminePlatformSpecificCurrency(CurrencyTypes currency)
    {
        if (currency != CurrencyTypes.VantrelSwitchGems)
        {
            return currency;
        }

        Log.Error($"{currency} is no currency of this platform.");
        return CurrencyTypes.RealCurrency;
    }
}
