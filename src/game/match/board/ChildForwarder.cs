using vrk.core.match;

namespace vantrel.match.board;

/// <summary>Shows what lies in something, or is attached to it, one thing each in places that the scene has for them.</summary>
public sealed class ChildForwarder : VersionedSubscriber<EntityComponent>
{
    [Authored]
    private SubscriptionProvider[] forwardedProviders = [];

    private IEntityComparer? sortBehaviour;
    private IEntityFilter? filterBehaviour;

    protected override ulong version => base.version + versionOf(sortBehaviour) + versionOf(filterBehaviour);

    protected override void start()
    {
        sortBehaviour = this.GetMonoInterface<IEntityComparer>();
        filterBehaviour = this.GetMonoInterface<IEntityFilter>();
    }

    protected override void dirtyUpdate()
    {
        IEnumerable<EntityComponent> children = Model!.Children;
        children = filterBehaviour.Exists() ? filterBehaviour.Filter(children) : children;
        children = sortBehaviour.Exists() ? children.Order(sortBehaviour) : children;
        var shown = children.Take(forwardedProviders.Length).ToArray();

        for (var i = 0; i < forwardedProviders.Length; i++)
        {
            forwardedProviders[i].SetActive(i < shown.Length);

            if (i < shown.Length)
            {
                forwardedProviders[i].Data = shown[i].Composition;
            }
        }
    }

    private static ulong versionOf(IVersionedModel? part) => part.Exists() ? part.Version : 0;
}
