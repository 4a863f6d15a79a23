namespace vantrel.decks.model;

/// <summary>Marks what stands among the decks for a new one.</summary>
public sealed class NewDeckData : DataComponent;
