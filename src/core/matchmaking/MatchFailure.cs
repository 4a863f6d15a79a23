namespace vrk.core.matchmaking;

/// <summary>There was an opponent, but no match came of it.</summary>
public sealed class MatchFailure : NetworkMessageEvent;
