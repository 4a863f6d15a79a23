/*
 * Asks the speech coordinator in each frame whether the configured source is active, and sets the
 * trigger only in the frame where the answer turns from no to yes.
 */
using vantrel.match.emotes;
using vrk.engine.animation;

namespace vantrel.match.totems.triggers;

/// <summary>Sets a trigger of the animator beside it when somebody begins to speak.</summary>
public sealed class TriggerAnimOnEmote : Component
{
    [Authored]
    private SpeechSource speechSource = SpeechSource.ThirdParty;

    [Authored]
    private string animTrigger = "Speak";

    private PlayerSpeechCoordinator? speechCoordinator;
    private Animator animator = null!;
    private int animTriggerHash;
    private bool speaking;

    protected override void OnStarted()
    {
        animator = this.GetComponentOrThrow<Animator>();
        animTriggerHash = Animator.HashOf(animTrigger);
        // Without a coordinator the component turns itself off, which is why OnFrame uses it
        // without a null check.
        Enabled = Finder.TryFind(out speechCoordinator);
    }

    protected override void OnFrame()
    {
        var isSpeaking = speechCoordinator!.IsSpeechActive(speechSource);

        if (isSpeaking && !speaking)
        {
            animator.SetTrigger(animTriggerHash);
        }

        // Stored in silence too, so that the next speech counts as a new start.
        speaking = isSpeaking;
    }
}
