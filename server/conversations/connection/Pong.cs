namespace vantrel.server.conversations.connection;

/// <summary>Answers a ping.</summary>
/// <param name="Timestamp">In milliseconds since 1970.</param>
internal sealed record Pong(long Timestamp);
