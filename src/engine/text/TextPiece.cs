namespace vrk.engine.text;

/// <summary>A stretch of the text that stays together unless a line is too narrow for it.</summary>
/// <param name="MayEndLine">Whether the next piece may begin a new line.</param>
internal readonly record struct TextPiece(
    TextPieceKind Kind, int Start, int End, int Look, bool MayEndLine, ShapedWord? Word, float Width);
