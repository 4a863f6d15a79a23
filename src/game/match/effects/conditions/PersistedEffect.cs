namespace vantrel.match.effects.conditions;

/// <summary>Tells of a state that something on the board has.</summary>
public sealed class PersistedEffect : LastingEffect;
