namespace vantrel.match.emotes;

/// <summary>The player says what they did before.</summary>
public sealed class VantrelFailedToSetEmotes : NetworkMessageEvent;
