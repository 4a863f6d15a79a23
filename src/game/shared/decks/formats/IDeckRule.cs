namespace vantrel.decks.formats;

/// <summary>Something that a deck has to comply with.</summary>
public interface IDeckRule;
