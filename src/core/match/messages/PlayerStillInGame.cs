namespace vrk.core.match.messages;

/// <summary>A game of the player goes on without him.</summary>
public sealed class PlayerStillInGame : GameMessage;
