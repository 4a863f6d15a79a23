using vrk.engine.animation;

namespace vantrel.match.sequences.replay;

/// <summary>Tells the animator beside it whether the player sees something once more.</summary>
public sealed class AnimateReplaying : Component
{
    [Authored("parameter")]
    private string Parameter = "Replaying";

    private Animator animator = null!;
    private ReplayState? state;

    /// <summary>Whether the board is just turning back, or has come to the end again: what moves then hasn't happened.</summary>
    public bool Transitioning =>
        animator.GetState().Name is var shown && (shown is "ReplayingIntro" or "ReplayingOutro" || (shown == Parameter && state.Exists() && !state.Replaying));

    protected override void OnCreated() => animator = Object.GetComponent<Animator>()!;

    protected override void OnFrame()
    {
        if (state.Exists() || Finder.TryFind(out state))
        {
            animator.SetBool(Parameter, state.Replaying);
        }
    }
}
