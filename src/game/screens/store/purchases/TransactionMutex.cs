namespace vantrel.store.purchases;

/// <summary>
/// Allows one transaction of each type at a time, so that nothing is bought twice by pressing twice. A service of the scene. Use
/// <see cref="TransactionExtentions.AsTransaction"/>, which ends a transaction however it ends.
/// </summary>
public sealed class TransactionMutex : Component
{
    private readonly HashSet<TransactionType> running = [];

    /// <summary>Whether the player pays or sells just now. What they see may still be as it was before.</summary>
    public bool IsTrading =>
        running.Contains(TransactionType.PurchaseProduct)
        || running.Contains(TransactionType.PurchaseArchetype)
        || running.Contains(TransactionType.SellArchetype);

    public bool TransactionInProgress(TransactionType type) => running.Contains(type);

    public void BeginTransaction(TransactionType type)
    {
        if (!running.Add(type))
        {
            throw new InvalidOperationException($"Tried to begin a transaction of type '{type}' while one was in progress.");
        }
    }

    public void CompleteTransaction(TransactionType type)
    {
        if (!running.Remove(type))
        {
            throw new InvalidOperationException($"Tried to complete a transaction of type '{type}' when there was not one in progress.");
        }
    }
}
