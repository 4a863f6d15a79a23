using vantrel.server.wire;

namespace vantrel.server.matches.messages;

/// <summary>Something that players should know, but not in the middle of a match.</summary>
internal sealed record NonPlaymatSystemMessage(LocalizableText Message);
