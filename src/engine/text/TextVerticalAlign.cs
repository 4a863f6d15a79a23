/*
 * Chooses whether free height goes below, around or above the text.
 */
namespace vrk.engine.text;

public enum TextVerticalAlign
{
    Top,
    Middle,
    Bottom,
}
