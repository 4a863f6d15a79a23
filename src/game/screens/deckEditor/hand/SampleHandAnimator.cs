/*
 * Passes Showing on to the animator and reports each frame whether it rests in the idle state, for
 * which FetchSampleHand waits before it sets new cards.
 */
using vrk.engine.animation;

namespace vantrel.deckEditor.hand;

/// <summary>Turns the cards of the hand over, and back before there are others.</summary>
public sealed class SampleHandAnimator : SampleHandSubscriber
{
    [Authored]
    private Animator animator = null!;

    [Authored]
    private string showingParamName = "Showing";

    [Authored]
    private string idleState = "Base Layer.Idle";

    protected override void OnFrame()
    {
        base.OnFrame();
        model.ReadyForNewCards = animator.GetState().PathHash == Animator.HashOf(idleState);
    }

    /// <summary>
    /// A false left behind would keep FetchSampleHand waiting until its timeout.
    /// </summary>
    protected override void OnDisabled() => model.ReadyForNewCards = true;

    protected override void render() => animator.SetBool(showingParamName, model.Showing);
}
