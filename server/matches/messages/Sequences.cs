using vantrel.server.wire;

namespace vantrel.server.matches.messages;

/// <summary>How messages about a game travel, but for very few.</summary>
/// <param name="SequenceID">To which it belongs; empty for one that stands alone.</param>
internal sealed record SequenceMessage(Guid SequenceID, Envelope Msg);

/// <summary>All that follows until its stop is shown as one thing, in a way that the name decides.</summary>
internal sealed record StartSequence(Guid SequenceID, string Name, GameAttribute[] Attributes) : GameMessage;

internal sealed record StopSequence(Guid SequenceID, string Name) : GameMessage;

/// <summary>Something to be shown that changes nothing by itself.</summary>
internal sealed record EffectPlayed(Envelope EffectMessage) : GameMessage;
