using vrk.core.match;
using vrk.engine.drawing;

namespace vantrel.match.board;

/// <summary>Shows what lies in something, or is attached to it, one thing each in places that the scene has for them.</summary>
public sealed class ChildForwarder : VersionedSubscriber<EntityComponent>
{
    [Authored]
    private SubscriptionProvider[] forwardedProviders = [];

    /// <summary>Counts those without a place, if it is to be said.</summary>
    [Authored]
    private Text? rest;

    /// <summary>What goes with the number.</summary>
    [Authored]
    private SceneObject? more;

    private IEntityComparer? sortBehaviour;
    private IEntityFilter? filterBehaviour;

    /// <summary>Those that the filter keeps, in the order of the comparer. Either may be missing.</summary>
    internal static IEnumerable<EntityComponent> Choose(IEnumerable<EntityComponent> entities, IEntityFilter? filter, IEntityComparer? order)
    {
        entities = filter.Exists() ? filter.Filter(entities) : entities;
        return order.Exists() ? entities.Order(order) : entities;
    }

    protected override ulong version => base.version + versionOf(sortBehaviour) + versionOf(filterBehaviour);

    protected override void start()
    {
        sortBehaviour = this.GetMonoInterface<IEntityComparer>();
        filterBehaviour = this.GetMonoInterface<IEntityFilter>();
    }

    protected override void dirtyUpdate()
    {
        EntityComponent[] children = [.. Choose(Model!.Children, filterBehaviour, sortBehaviour)];

        if (rest.Exists() && more.Exists())
        {
            rest.Value = $"+{children.Length - forwardedProviders.Length}";
            more.SetActive(children.Length > forwardedProviders.Length);
        }

        SubscriptionProvider.Fill(forwardedProviders, children.Select(static child => child.Composition));
    }

    private static ulong versionOf(IVersionedModel? part) => part.Exists() ? part.Version : 0;
}
