using vrk.engine.drawing;

namespace vantrel.start;

/// <summary>Has a picture come within a second, stay for some more and go again.</summary>
public sealed class TempSwitchSplashImage : Component
{
    [Authored]
    private Visual tempSwitchSplashImage = null!;

    [Authored]
    private bool doAnimation;

    /// <summary>The seconds since it began.</summary>
    private float timeTracker;

    protected override void OnFrame()
    {
        if (doAnimation)
        {
            timeTracker += Time.Delta;
            var alpha = timeTracker < 1 ? timeTracker : timeTracker <= 4.5f ? 1 : Math.Clamp((5 - timeTracker) * 2, 0, 1);
            tempSwitchSplashImage.Tint = Color.White with { A = alpha };
        }
    }
}
