/*
 * Turns a timed progress value into a group's opacity: execute yields an InverseLerpOverTime that
 * calls fade back with values from 0 to 1, and fade maps them by FadeType.
 */
using System.Collections;
using vrk.engine.drawing;

namespace vrk.core.commands;

public enum FadeTypes
{
    OpaqueToTransparent = 0,
    TransparentToOpaque = 1,
}

/// <summary>Fades what belongs to a group in or out.</summary>
public class FadeCanvasGroup(Group canvasGroup, FadeTypes fadeType, float durationSecs, Timespace timeScale) : Command
{
    public Group CanvasGroup { get; } = canvasGroup;

    public FadeTypes FadeType { get; } = fadeType;

    public float DurationSecs { get; } = durationSecs;

    public Timespace TimeScale { get; } = timeScale;

    protected override IEnumerator execute()
    {
        yield return new InverseLerpOverTime(DurationSecs, TimeScale, fade);

        // One that takes no time has only begun.
        fade(1);
    }

    private void fade(float t)
    {
        // At t = 0.25 the first case gives 0.75, the second 0.25. An undefined type throws here,
        // even if the group is gone.
        var opacity = FadeType switch
        {
            FadeTypes.OpaqueToTransparent => 1 - t,
            FadeTypes.TransparentToOpaque => t,
            _ => throw new ArgumentOutOfRangeException(FadeType.ToString()),
        };

        // The group may vanish during the fade; the timing then runs on without effect.
        if (CanvasGroup.Exists())
        {
            CanvasGroup.Opacity = opacity;
        }
    }
}
