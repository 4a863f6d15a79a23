namespace vantrel.match.state;

/// <summary>Marks a card or player that a dialog shows.</summary>
public sealed class RevealedCardData : DataComponent;
