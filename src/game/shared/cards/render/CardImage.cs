using vantrel.cards.data;
using vrk.engine.drawing;

namespace vantrel.cards.render;

/// <summary>Shows a card's picture on the art beside it.</summary>
public sealed class CardImage : VersionedSubscriber<ImageLookup>
{
    private Art art = null!;

    /// <summary>Shows the picture of a card on any art.</summary>
    public static void Fill(Art art, ImageLookup card)
    {
        var colors = CardLook.ColorsOf(card.TryGetOne<ColorsData>());
        art.Of = card.ImageName ?? "";
        art.Kind = CardLook.ArtOf(card.TryGetOne<CardTypeData>());
        art.Color = colors[0];
        art.SecondColor = colors.Length > 1 ? colors[^1] : null;
    }

    protected override void start() => art = Object.GetComponent<Art>()!;

    protected override void dirtyUpdate() => Fill(art, Model!);
}
