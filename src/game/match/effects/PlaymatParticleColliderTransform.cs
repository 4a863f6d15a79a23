namespace vantrel.match.effects;

/// <summary>Marks the plane on which particles bounce that fall on the board.</summary>
public sealed class PlaymatParticleColliderTransform : Component;
