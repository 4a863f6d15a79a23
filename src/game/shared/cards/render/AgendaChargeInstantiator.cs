using vantrel.cards.data;
using vrk.core.match;

namespace vantrel.cards.render;

/// <summary>Has a lamp for each plan of a site. That of the last one is larger.</summary>
public sealed class AgendaChargeInstantiator : VersionedSubscriber<EntityComponent>
{
    private readonly List<SceneObject> lamps = [];

    [Authored]
    private SceneObject lamp = null!;

    [Authored]
    private float lastScale = 1.3f;

    protected override ulong version => SitePlans.Of(Data!) is { } plans ? base.version + plans.Version : base.version;

    /// <summary>Views of units are used again for others.</summary>
    protected override void modelChanged()
    {
        lamps.ForEach(static old => old.Destroy());
        lamps.Clear();
    }

    protected override void dirtyUpdate()
    {
        for (var count = SitePlans.Of(Data!)?.Count ?? 0; lamps.Count < count;)
        {
            var plan = lamp.Copy(Transform);
            plan.GetComponent<AnimateUsedOptionsCount>()!.OptionId = lamps.Count;
            plan.GetComponent<SubscriptionProvider>()!.Data = Data;
            plan.Transform.LocalScale = Vector3.One * (lamps.Count == count - 1 ? lastScale : 1);
            lamps.Add(plan);
        }
    }
}
