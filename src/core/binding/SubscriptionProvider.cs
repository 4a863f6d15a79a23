using System.Diagnostics.CodeAnalysis;
using vrk.core.data;

namespace vrk.core.binding;

/// <summary>
/// Holds the data object that a screen or a row of a list shows. The views at and below it subscribe as they start; they get
/// each new data object, in the order in which they came, and their per-frame step.
/// </summary>
public class SubscriptionProvider : Component, IView<DataComposition>, IGameObject
{
    private readonly List<ISubscriber> subscribers = [];
    private DataComposition? data;

    /// <summary>
    /// Setting it gives it to all subscribers, disabled ones too. Null is an error, after which they keep what they have.
    /// </summary>
    public DataComposition? Data
    {
        get => data;
        set
        {
            if (value == data)
            {
                return;
            }

            data = value;

            if (value is null)
            {
                Log.Error("SubscriptionProvider.Data set to null!", this);
            }
            else
            {
                tell(static subscriber => subscriber.Republish());
            }
        }
    }

    DataComposition? IView<DataComposition>.Model
    {
        get => Data;
        set => Data = value;
    }

    /// <summary>Gives each of a scene's places its thing, and hides those for which there is none.</summary>
    /// <param name="places">In their order.</param>
    /// <param name="things">No more of them are looked at than there are places.</param>
    public static void Fill(IEnumerable<SubscriptionProvider> places, IEnumerable<DataComposition?> things)
    {
        using var next = things.GetEnumerator();

        foreach (var place in places)
        {
            var isTaken = next.MoveNext();
            place.Object.SetActive(isTaken);

            if (isTaken)
            {
                place.Data = next.Current;
            }
        }
    }

    /// <summary>Adds a subscriber to the provider in charge of it. Without one this fails.</summary>
    public static void Subscribe(ISubscriber subscriber, out SubscriptionProvider provider, bool updateDataImmediately = true)
    {
        provider = getProvider(subscriber);
        provider.subscribers.Add(subscriber);

        if (updateDataImmediately && provider.Data is not null)
        {
            subscriber.Republish();
        }
    }

    public static void Unsubscribe(SubscriptionProvider? provider, ISubscriber subscriber)
    {
        if (provider.Exists())
        {
            provider.subscribers.Remove(subscriber);
        }
    }

    /// <summary>Finds the nearest provider, on the subscriber's own object or above it.</summary>
    public static bool TryGetProvider(ISubscriber subscriber, [NotNullWhen(true)] out SubscriptionProvider? provider)
    {
        provider = subscriber.gameObject.GetComponentInParents<SubscriptionProvider>();
        return provider.Exists();
    }

    /// <summary>
    /// Finds the provider of the list in which a row stands: the next one above the row's own. Without one this fails.
    /// </summary>
    public static SubscriptionProvider GetParentProvider(ISubscriber subscriber)
    {
        var parent = getProvider(subscriber).Object.GetComponentInParents<SubscriptionProvider>(includeSelf: false);
        return parent.Exists() ? parent : throw new InvalidOperationException($"{subscriber.gameObject.Path} is not in a list.");
    }

    protected override void OnFrame() => tell(static subscriber => subscriber.ManagedUpdate());

    private static SubscriptionProvider getProvider(ISubscriber subscriber) =>
        TryGetProvider(subscriber, out var provider)
            ? provider
            : throw new InvalidOperationException(
                $"Subscriber of type {subscriber.GetType().Name} on {subscriber.gameObject.Name} found no provider.");

    /// <summary>A view that fails must not keep the others from their turn.</summary>
    private void tell(Action<ISubscriber> step)
    {
        foreach (var subscriber in subscribers)
        {
            try
            {
                step(subscriber);
            }
            catch (Exception failure)
            {
                Log.Exception(failure, subscriber as Component);
            }
        }
    }
}
