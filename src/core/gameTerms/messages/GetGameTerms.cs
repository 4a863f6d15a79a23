using vrk.core.data.JSON;

namespace vrk.core.gameTerms.messages;

/// <summary>Asks for the terms of the game.</summary>
[VrkJsonMessage]
public sealed class GetGameTerms;
