using vrk.core.match.messages;

namespace vrk.core.match.sequences;

/// <summary>A message, or a sequence with all within it. Of a message that this program doesn't know there is neither.</summary>
public readonly record struct SequenceElement(IGameMessage? Message, MatchSequence? Sequence = null);
