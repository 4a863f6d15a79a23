using vrk.core.match.messages;

namespace vrk.core.matchmaking.messages;

/// <summary>A match into which the player wanted, or to which they were called, is over or never begins.</summary>
public sealed class GameDoesNotExist : GameMessage;
