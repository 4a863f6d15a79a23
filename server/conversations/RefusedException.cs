namespace vantrel.server.conversations;

/// <summary>A request makes sense but cannot be granted. The message is the reason: a text for the player, or its key.</summary>
internal sealed class RefusedException(string reason) : Exception(reason);
