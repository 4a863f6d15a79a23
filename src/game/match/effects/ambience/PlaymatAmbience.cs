namespace vantrel.match.effects.ambience;

/// <summary>A mood that lies over the table.</summary>
public sealed class PlaymatAmbience : LastingEffect;
