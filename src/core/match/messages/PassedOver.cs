namespace vrk.core.match.messages;

// What the server tells of matches and only other clients show. Known by name, it is passed over in silence.

public sealed class JoinMPSDGame : NetworkMessageEvent;

/// <summary>A line for the written record of a match.</summary>
public sealed class GameLogMessage : EffectMessage;
