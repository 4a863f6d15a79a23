/*
 * Tells letters, spaces and line breaks within a text apart.
 */
namespace vrk.engine.text;

internal enum TextPieceKind
{
    Letters,
    Space,
    LineBreak,
}
