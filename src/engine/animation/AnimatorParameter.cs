namespace vrk.engine.animation;

/// <summary>What code tells an animator, see <see cref="AnimatorController"/>.</summary>
public sealed record AnimatorParameter(string Name, AnimatorParameterType Type, double Default)
{
    public int NameHash { get; } = Animator.HashOf(Name);
}

public enum AnimatorParameterType
{
    Bool,
    Int,
    Float,

    /// <summary>Is on until a transition has used it.</summary>
    Trigger,
}
