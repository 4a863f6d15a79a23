/*
 * Hides its object at the start and shows it once PercentOfWarning rises above 0; nothing here
 * hides it again.
 */
using vantrel.match.state;

namespace vantrel.match.sidedecking;

/// <summary>Shows something from when little time is left for the decks.</summary>
public sealed class SidedeckWarnActivate : Subscriber<SidedeckTimerData>
{
    [Authored]
    private SceneObject activateObject = null!;

    [Authored]
    private float warnAtSeconds = 30;

    protected override void start()
    {
        base.start();
        activateObject.SetActive(false);
    }

    protected override void update()
    {
        base.update();

        // ActiveSelf comes first, so the timer is no longer asked once the object is shown.
        if (!activateObject.ActiveSelf && Model is { } timer && timer.PercentOfWarning(warnAtSeconds) > 0)
        {
            activateObject.SetActive(true);
        }
    }
}
