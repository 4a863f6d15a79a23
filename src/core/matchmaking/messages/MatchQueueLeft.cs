namespace vrk.core.matchmaking.messages;

/// <summary>The player no longer waits for an opponent.</summary>
public sealed class MatchQueueLeft : NetworkMessageEvent;
