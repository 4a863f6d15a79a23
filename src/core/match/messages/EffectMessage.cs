namespace vrk.core.match.messages;

/// <summary>Something to be shown in a match, as the game server tells it.</summary>
public abstract class EffectMessage;
