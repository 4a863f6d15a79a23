namespace vrk.engine.art.figures;

/// <summary>What shines on a figure: a pair of eyes, given by the right one, or a stone.</summary>
/// <param name="Slant">How far an eye's outer corner lies above the inner one.</param>
internal readonly record struct Lamp(Vector2 Place, float Size, bool IsEye, float Slant);
