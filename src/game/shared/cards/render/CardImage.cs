using vantrel.cards.data;
using vrk.engine.drawing;

namespace vantrel.cards.render;

/// <summary>Shows a card's picture on the art beside it.</summary>
public sealed class CardImage : VersionedSubscriber<ImageLookup>
{
    private Art art = null!;

    protected override void start() => art = Object.GetComponent<Art>()!;

    protected override void dirtyUpdate()
    {
        var colors = CardLook.ColorsOf(Model!.TryGetOne<ColorsData>());
        art.Of = Model.ImageName ?? "";
        art.Kind = CardLook.ArtOf(Model.TryGetOne<CardTypeData>());
        art.Color = colors[0];
        art.SecondColor = colors.Length > 1 ? colors[^1] : null;
    }
}
