namespace vrk.core.match.messages;

/// <summary>Abilities have set each other off without end, until the server dropped the rest.</summary>
public sealed class InfiniteLoopDetected : GameMessage;
