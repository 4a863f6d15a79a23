namespace vantrel.store.wallet.messages;

/// <summary>All that the player can pay with.</summary>
public sealed class CurrentWallet : NetworkMessageEvent
{
    /// <summary>By the numbers of their currencies.</summary>
    [JsonName("balances")]
    public Dictionary<int, int> Balances { get; init; } = [];
}
