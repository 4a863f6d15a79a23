using vantrel.server.wire;

namespace vantrel.server.conversations.connection;

/// <summary>Several messages in one frame; the client takes them one by one, in this order.</summary>
internal sealed record MessageBundleMessage(Envelope[] Messages);
