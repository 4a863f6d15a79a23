namespace vantrel.match.effects;

/// <summary>Marks effects that stay with the player to whom their target is attached.</summary>
public sealed class FollowAttachedPlayer : Component;
