namespace vantrel.server.conversations.connection;

/// <summary>Goes on with the session that has this token. It comes first on a new connection, in a frame flagged for it.</summary>
internal sealed record ReconnectSession(string Session);
