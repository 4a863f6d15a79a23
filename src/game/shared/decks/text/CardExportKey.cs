namespace vantrel.decks.text;

/// <summary>Identifies a printed card in the text of a deck list.</summary>
public readonly record struct CardExportKey(int SetNumber, int CardNumber);
