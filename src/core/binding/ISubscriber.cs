namespace vrk.core.binding;

/// <summary>Gets the data, and its per-frame step, from the nearest <see cref="SubscriptionProvider"/> at or above it.</summary>
public interface ISubscriber : IGameObject
{
    /// <summary>What it was last given.</summary>
    DataComposition? Data { get; }

    /// <summary>Takes over what the provider holds now.</summary>
    void Republish();

    void ManagedUpdate();
}
