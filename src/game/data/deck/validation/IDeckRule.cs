namespace vantrel.data.deck.validation;

/// <summary>Something that a deck has to comply with.</summary>
public interface IDeckRule;
