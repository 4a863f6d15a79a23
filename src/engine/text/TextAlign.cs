/*
 * Offers three ways to align a text; Left is the default.
 */
namespace vrk.engine.text;

public enum TextAlign
{
    Left,
    Center,
    Right,
}
