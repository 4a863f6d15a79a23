namespace vrk.core.gameTerms;

/// <summary>Asks for the terms of the game.</summary>
[VrkJsonMessage]
public sealed class GetGameTerms;
