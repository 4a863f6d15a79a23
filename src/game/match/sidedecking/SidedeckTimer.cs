using vantrel.match.state;
using vrk.engine.animation;

namespace vantrel.match.sidedecking;

/// <summary>Burns down a fuse in the last seconds that the players have for their decks.</summary>
public sealed class SidedeckTimer : Subscriber<SidedeckTimerData>
{
    [Authored]
    private Animator warningAnim = null!;

    [Authored]
    private float warnAtSeconds = 30;

    /// <summary>How far it has burnt, from 0 to 1.</summary>
    [Authored]
    private string fuseFloat = "FuseBurn";

    /// <summary>Set as long as it burns.</summary>
    [Authored]
    private string burstTrigger = "Burst";

    /// <summary>Set when the time is over.</summary>
    [Authored]
    private string outroTrigger = "Outro";

    private (int Fuse, int Burst, int Outro) hashes;

    protected override void start()
    {
        base.start();
        hashes = (Animator.HashOf(fuseFloat), Animator.HashOf(burstTrigger), Animator.HashOf(outroTrigger));
    }

    protected override void update()
    {
        base.update();

        if (Model is { } timer)
        {
            var burnt = timer.PercentOfWarning(warnAtSeconds);
            warningAnim.SetBool(hashes.Burst, burnt > 0);
            warningAnim.SetFloat(hashes.Fuse, burnt);
            warningAnim.SetBool(hashes.Outro, burnt >= 1);
        }
    }
}
