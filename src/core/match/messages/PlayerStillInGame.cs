namespace vrk.core.match.messages;

/// <summary>A game of the player goes on without them.</summary>
public sealed class PlayerStillInGame : GameMessage;
