namespace vrk.engine.text;

/// <param name="Next">Where the next line begins; the end of the text after the last one.</param>
/// <param name="Width">Without the spaces that hang over the end, in parts of the font size.</param>
/// <param name="Broken">The line ends in the middle of a word.</param>
internal readonly record struct LineDraft(TextCut Start, TextCut End, TextCut Next, float Width, bool Broken, bool Ellipsis = false);
