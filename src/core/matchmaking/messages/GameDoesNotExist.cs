namespace vrk.core.matchmaking.messages;

/// <summary>The game to which the player wanted to come back is over.</summary>
public sealed class GameDoesNotExist : NetworkMessageEvent;
