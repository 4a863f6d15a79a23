namespace vrk.engine.animation;

/// <summary>What a layer of an animator plays.</summary>
/// <param name="Name">Of the state; empty if the animator has no controller.</param>
/// <param name="NameHash">See <see cref="Animator.HashOf"/>.</param>
/// <param name="PathHash">The hash of the layer's and the state's name, "Base Layer.Idle".</param>
/// <param name="NormalizedTime">How often the clip has been played; stays at 1 when a clip that doesn't repeat has ended.</param>
/// <param name="Loops">Whether the clip repeats.</param>
public readonly record struct AnimatorStateInfo(string Name, int NameHash, int PathHash, float NormalizedTime, bool Loops);
