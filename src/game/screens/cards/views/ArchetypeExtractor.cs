using vantrel.decks.model;

namespace vantrel.cards.views;

/// <summary>Has what lies below show the version of a stack's card that is to be seen, or else the card itself.</summary>
public sealed class ArchetypeExtractor : Subscriber
{
    [Authored]
    private SubscriptionProvider SubProvider = null!;

    protected override void update() => forward();

    protected override void dataChanged() => forward();

    private void forward()
    {
        if (Data is not null)
        {
            SubProvider.Data = Data.TryGetOne(out ArchetypeStack? stack) ? stack.RenderComposition : Data;
        }
    }
}
