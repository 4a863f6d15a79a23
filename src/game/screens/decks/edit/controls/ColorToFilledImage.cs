/*
 * Pairs a colour with the picture that stands for it; FillColorImagesByActiveFilters goes through
 * an array of these in its order and sets whether each picture shows and how far it is filled.
 */
using vantrel.cards;
using vrk.engine.drawing;

namespace vantrel.decks.edit.controls;

public sealed class ColorToFilledImage
{
    [Authored]
    public Colors Color { get; private set; }

    [Authored]
    public Visual Image { get; private set; } = null!;
}
