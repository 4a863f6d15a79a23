using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.cards;

/// <summary>Shows a card as it is printed, of a match or of a collection.</summary>
public sealed class CardFaceRenderer : Subscriber
{
    [Authored]
    private CardFace face = null!;

    protected override void dataChanged()
    {
        ReadOnlyAttributes? card = Data!.TryGetOne<EntityComponent>();
        card ??= Data.TryGetOne<ArchetypeComponent>();

        if (card is not null)
        {
            face.Show(new PrintedCard(card));
        }
    }
}
