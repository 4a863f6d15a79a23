namespace vrk.engine.animation;

/// <summary>Code that runs when an animator enters a state. Shared by all animators with the same controller.</summary>
public abstract class StateBehaviour
{
    /// <summary>Called in the frame in which the state is entered, after the members were written.</summary>
    protected internal abstract void OnEntered(Animator animator);
}
