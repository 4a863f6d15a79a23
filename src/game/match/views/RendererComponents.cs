using vantrel.cards;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.views;

/// <summary>What on a view's own object takes the settings of its card. A template may lack any.</summary>
internal readonly record struct RendererComponents(Group? Group, GrayscaleValue? Grayscale, TintValue? Tint, Selectable? Selectable, CardFaces? Faces)
{
    public static RendererComponents Of(Component view) => new(
        view.GetComponent<Group>(), view.GetComponent<GrayscaleValue>(), view.GetComponent<TintValue>(), view.GetComponent<Selectable>(),
        view.GetComponent<CardFaces>());
}
