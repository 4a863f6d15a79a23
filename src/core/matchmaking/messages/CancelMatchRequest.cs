namespace vrk.core.matchmaking.messages;

/// <summary>The player doesn't want to wait any more.</summary>
[VrkJsonMessage]
public sealed class CancelMatchRequest;
