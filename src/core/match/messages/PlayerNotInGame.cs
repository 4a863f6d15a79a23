namespace vrk.core.match.messages;

/// <summary>No match of the player still runs.</summary>
public sealed class PlayerNotInGame : NetworkMessageEvent;
