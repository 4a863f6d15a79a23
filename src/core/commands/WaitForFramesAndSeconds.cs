using System.Collections;

namespace vrk.core.commands;

/// <summary>Waits until both a number of frames and a span of real time have passed.</summary>
public class WaitForFramesAndSeconds(int frames, float seconds) : Command
{
    protected override IEnumerator execute()
    {
        var elapsed = 0.0;

        for (var frame = 0; frame < frames || (float)elapsed < seconds; frame++)
        {
            yield return null;
            elapsed += Time.UnscaledDelta;
        }
    }
}
