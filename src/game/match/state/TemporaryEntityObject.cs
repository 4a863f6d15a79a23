using System.Collections;
using vrk.core.match;

namespace vantrel.match.state;

/// <summary>
/// Gives the provider on its object a place that not every match has, or not from the beginning, for as long as it is there. In
/// between there is nothing to be seen.
/// </summary>
public sealed class TemporaryEntityObject : VersionedView<VersionedList<EntityComponent>>
{
    private static readonly DataComposition emptyComposition = new(0);

    /// <summary>To what the place belongs.</summary>
    [Authored]
    private EntityNames parentEntityName;

    [Authored]
    private EntityNames entityName;

    private SubscriptionProvider provider = null!;

    protected override void OnStarted()
    {
        base.OnStarted();
        provider = this.GetComponentOrThrow<SubscriptionProvider>();
        provider.Data = emptyComposition;
        StartTask(watch());
    }

    protected override void dirtyUpdate() =>
        provider.Data = entityName.ToEntity(CurrentMatch.Instance!.AnimationEntities!) is { Parent: { } parent } entity && parent.Children == Model
            ? entity.Composition
            : emptyComposition;

    private IEnumerator watch()
    {
        while (CurrentMatch.Instance is var match && match.Exists())
        {
            if (match.AnimationEntities is { } entities)
            {
                Model = parentEntityName.ToEntity(entities)?.Children;
                yield break;
            }

            yield return null;
        }
    }
}
