namespace vantrel.store.wallet;

/// <summary>Holds a balance as the server last told it.</summary>
public sealed class CurrencyWallet : ICurrencyWallet
{
    public int Value { get; set; }

    public int Pending { get; set; }

    public int GetValue() => Value;
}
