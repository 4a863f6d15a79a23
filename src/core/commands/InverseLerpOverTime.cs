using System.Collections;

namespace vrk.core.commands;

/// <summary>
/// Reports the progress of a span of time once per frame: 0 in the first step, 1 in the last. Without any duration it
/// only reports 0.
/// </summary>
public class InverseLerpOverTime(float durationSecs, Timespace timeSpace, Action<float> onTick) : Command
{
    public InverseLerpOverTime(float durationSecs, Action<float> onTick)
        : this(durationSecs, Timespace.Game, onTick)
    {
    }

    public float DurationSecs { get; } = durationSecs;

    public Timespace TimeSpace { get; } = timeSpace;

    protected override IEnumerator execute()
    {
        var start = clock();
        onTick(0);

        while ((float)(clock() - start) < DurationSecs)
        {
            yield return null;
            onTick(Math.Min((float)(clock() - start) / DurationSecs, 1));
        }
    }

    private double clock() => TimeSpace switch
    {
        Timespace.Game => Time.Now,
        Timespace.Unscaled => Time.Unscaled,
        _ => throw new ArgumentException(TimeSpace.ToString()),
    };
}
