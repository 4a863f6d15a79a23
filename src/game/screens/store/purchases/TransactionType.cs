namespace vantrel.store.purchases;

/// <summary>What a player gives or gets something for. One of each can run at a time.</summary>
public enum TransactionType
{
    PurchaseProduct = 0,
    PurchaseArchetype = 1,
    SellArchetype = 2,
    JoinEvent = 3,
    RedeemChest = 4,
    ClaimRewards = 5,
    Register = 6,
}
