namespace vantrel.data.deck;

/// <summary>Identifies a printed card in the text of a deck list.</summary>
public readonly record struct CardExportKey(int SetNumber, int CardNumber);
