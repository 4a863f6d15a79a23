using vantrel.profile;
using vrk.engine.drawing;

namespace vantrel.cards.render;

/// <summary>Shows the card back of whoever a card belongs to.</summary>
public sealed class CardBackPropertyBlock : VersionedSubscriber<CardBackData>
{
    [Authored]
    private Art art = null!;

    protected override void dirtyUpdate()
    {
        // The template's own stays until the card back is known.
        if (Model!.ImageName is { Length: > 0 } image)
        {
            art.Of = image;
        }
    }
}
