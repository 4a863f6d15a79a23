namespace vantrel.store.wallet;

/// <summary>What the player has of one currency.</summary>
public interface ICurrencyWallet
{
    int GetValue();
}
