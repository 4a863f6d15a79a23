namespace vantrel.store.wallet;

/// <summary>What the player has of one currency.</summary>
public interface ICurrencyWallet
{
    int GetValue();

    /// <summary>What will come or go once the player has settled what they are about to trade.</summary>
    int Pending { get; set; }
}
