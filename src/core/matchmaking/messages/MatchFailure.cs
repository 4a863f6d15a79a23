namespace vrk.core.matchmaking.messages;

/// <summary>There was an opponent, but no match came of it.</summary>
public sealed class MatchFailure : NetworkMessageEvent;
