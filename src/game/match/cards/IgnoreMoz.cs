namespace vantrel.match.cards;

/// <summary>What is shown on its object never shows large in a match.</summary>
public sealed class IgnoreMoz : Component;
