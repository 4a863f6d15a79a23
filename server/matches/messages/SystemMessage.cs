using vantrel.server.wire;

namespace vantrel.server.matches.messages;

/// <summary>Something that players should know at once.</summary>
internal sealed record SystemMessage(LocalizableText Message);
