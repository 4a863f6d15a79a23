namespace vantrel.deckEditor.hand;

/// <summary>Gives each place of the hand its card.</summary>
public sealed class SampleHandCards : SampleHandSubscriber
{
    [Authored]
    private SubscriptionProvider[] cards = [];

    protected override void render() => SubscriptionProvider.Fill(cards, model.Archetypes.Select(static card => card.Composition));
}
