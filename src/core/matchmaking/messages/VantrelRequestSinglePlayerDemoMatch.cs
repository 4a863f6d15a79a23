namespace vrk.core.matchmaking.messages;

/// <summary>Asks for a match against the computer. The server gives both decks.</summary>
[VrkJsonMessage]
public sealed class VantrelRequestSinglePlayerDemoMatch : IZarnRequest;
