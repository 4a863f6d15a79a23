namespace vantrel.deckEditor.hand;

/// <summary>Gives each place of the hand its card.</summary>
public sealed class SampleHandCards : SampleHandSubscriber
{
    [Authored]
    private SubscriptionProvider[] cards = [];

    protected override void render()
    {
        for (var i = 0; i < cards.Length; i++)
        {
            cards[i].Object.SetActive(i < model.Archetypes.Count);

            if (i < model.Archetypes.Count)
            {
                cards[i].Data = model.Archetypes[i].Composition;
            }
        }
    }
}
