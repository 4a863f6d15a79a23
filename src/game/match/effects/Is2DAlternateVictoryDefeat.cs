namespace vantrel.match.effects;

/// <summary>Marks the end of a match that takes the whole picture, and not only the portrait of who has lost.</summary>
public sealed class Is2DAlternateVictoryDefeat : Component;
