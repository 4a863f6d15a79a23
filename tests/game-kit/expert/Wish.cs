using vrk.engine.ui;

namespace vantrel.testing.expert;

/// <summary>What a player means to press next.</summary>
/// <param name="What">For whoever reads how many such presses were lost.</param>
/// <param name="Place">Where.</param>
/// <param name="Control">Null on the board, and for the big button, which are judged by what becomes of the question.</param>
/// <param name="Target">To where they drag it; null for a click.</param>
internal sealed record Wish(string What, Vector2 Place, Button? Control = null, Vector2? Target = null);
