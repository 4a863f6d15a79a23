using System.Collections;

namespace vantrel.match.state;

/// <summary>Gives the provider on its object one of the places that every match has, as soon as the player sees a match.</summary>
public sealed class EntityObject : Component
{
    [Authored]
    private EntityNames entityName;

    protected override void OnEnabled() => StartTask(bind());

    private IEnumerator bind()
    {
        var match = CurrentMatch.Instance;

        while (match.Exists() && match.AnimationEntities is null)
        {
            yield return null;
        }

        if (match.Exists() && entityName.ToEntity(match.AnimationEntities!) is { } entity)
        {
            this.GetComponentOrThrow<SubscriptionProvider>().Data = entity.Composition;
        }
    }
}
