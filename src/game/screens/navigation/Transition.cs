using System.Collections;
using vantrel.animation;
using vrk.engine.animation;

namespace vantrel.navigation;

/// <summary>
/// A curtain that closes over a screen and opens again. The animator beside it has the triggers "Outro", "Intro" and "Reset"; its clips
/// end the blocking of the <see cref="BlockingAnimation"/> there.
/// </summary>
public sealed class Transition : Component
{
    private Animator animator = null!;
    private BlockingAnimation blocker = null!;

    /// <summary>Whether it is open, as in the beginning.</summary>
    private bool initial = true;

    /// <summary>Closes it.</summary>
    public IEnumerator Outro()
    {
        initial = false;
        return play("Outro");
    }

    /// <summary>Opens it.</summary>
    public IEnumerator Intro()
    {
        yield return play("Intro");
        initial = true;
    }

    /// <summary>Has it open at once.</summary>
    public void Reset()
    {
        if (!initial)
        {
            animator.SetTrigger("Reset");
            initial = true;
        }
    }

    protected override void OnCreated()
    {
        animator = this.GetComponentOrThrow<Animator>();
        blocker = this.GetComponentOrThrow<BlockingAnimation>();
    }

    private IEnumerator play(string trigger)
    {
        blocker.BlockAnimation();
        animator.SetTrigger(trigger);

        while (blocker.Blocking)
        {
            yield return null;
        }
    }
}
