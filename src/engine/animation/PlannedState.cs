namespace vrk.engine.animation;

/// <summary>A state of a controller with the ways that lead into and out of it.</summary>
internal sealed class PlannedState(AnimatorController.State source, string layer, int follows)
{
    public readonly AnimatorController.State Source = source;
    public readonly int NameHash = Animator.HashOf(source.Name);
    public readonly int PathHash = Animator.HashOf($"{layer}.{source.Name}");

    /// <summary>The parameter that sets the place in the clip; below 0 if time does.</summary>
    public readonly int Follows = follows;

    /// <summary>The way from any other state; null if there is none.</summary>
    public PlannedTransition? Entry;

    public PlannedTransition[] Ways = [];
}

/// <summary>A transition with its names resolved.</summary>
/// <param name="Target">The state that it leads to.</param>
/// <param name="Conditions">All must hold.</param>
/// <param name="Exit">How much of the clip must have been played; null if that does not matter.</param>
/// <param name="Fade">In seconds.</param>
internal sealed record PlannedTransition(PlannedState Target, TransitionCondition[] Conditions, float? Exit, float Fade)
{
    public bool UsesTrigger { get; } = Array.Exists(Conditions, condition => condition is { IsTrigger: true, Negated: false });
}
