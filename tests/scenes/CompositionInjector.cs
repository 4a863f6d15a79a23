using vrk.core.archetypes;

namespace vantrel.scenes;

/// <summary>Gives the provider on its object the data of one archetype, to try views out.</summary>
public class CompositionInjector : Component
{
    [Authored]
    private string archId = "";

    protected override void OnStarted() =>
        this.GetComponentOrThrow<SubscriptionProvider>().Data = Archetypes.Find().All[new ArchetypeID(archId)].Composition;
}
