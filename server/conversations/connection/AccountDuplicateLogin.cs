namespace vantrel.server.conversations.connection;

/// <summary>The account signed in elsewhere, so this session is over.</summary>
internal sealed record AccountDuplicateLogin;
