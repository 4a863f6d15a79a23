using vrk.core.input.presses;

namespace vrk.core.binding;

/// <summary>Finds the data of what lies under a pointer.</summary>
public static class SubscriberExtentions
{
    private static readonly Predicate<SubscriptionProvider> NoQualifiers = static _ => true;

    public static SubscriptionProvider? GetProviderFromHit(this InputHit? hit) =>
        hit is { Transforms: [var nearest, ..] } ? nearest.GetComponentOnAncestor<SubscriptionProvider>() : null;

    public static TData? GetDataFromHit<TData>(this InputHit? hit)
        where TData : class => hit.GetDataFromHit<TData>(NoQualifiers);

    /// <param name="hit">What was hit.</param>
    /// <param name="hitQualification">Whether the provider that was found counts. Only asked for one that has data.</param>
    public static TData? GetDataFromHit<TData>(this InputHit? hit, Predicate<SubscriptionProvider> hitQualification)
        where TData : class
    {
        var provider = hit.GetProviderFromHit();
        return provider.Exists() && provider.Data is { } data && hitQualification(provider) ? data.TryGetOne<TData>() : null;
    }
}
