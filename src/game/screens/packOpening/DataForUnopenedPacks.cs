using vrk.core.data;

namespace vantrel.packOpening;

/// <summary>Gives the views on its object the number of packs that the player has yet to open.</summary>
public sealed class DataForUnopenedPacks : Component
{
    public SubscriptionProvider SubscriptionProvider => this.GetComponentOrThrow<SubscriptionProvider>();

    protected override void OnStarted() => SubscriptionProvider.Data = new DataComposition(new UnopenedPackCount());
}
