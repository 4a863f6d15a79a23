using vantrel.store;
using vrk.engine.drawing;

namespace vantrel.cards.views;

/// <summary>Shows a product's picture, in its colours, on the art beside it.</summary>
public sealed class ProductImage : VersionedSubscriber<ProductData>
{
    private Art art = null!;

    protected override void start() => art = Object.GetComponent<Art>()!;

    protected override void dirtyUpdate()
    {
        var colors = CardLook.ColorsOf(Model!.ColorList);
        art.Of = Model.CardImage ?? "";
        art.Color = colors[0];
        art.SecondColor = colors.Length > 1 ? colors[^1] : null;
    }
}
