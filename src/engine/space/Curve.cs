using System.Collections.Immutable;

namespace vrk.engine.space;

/// <summary>A value over time, smooth between its keys. It never changes, so it can be shared.</summary>
public sealed class Curve
{
    /// <param name="keys">In any order. Of several at one time, the curve jumps from the first to the last.</param>
    public Curve(params IEnumerable<CurveKey> keys) => Keys = [.. keys.OrderBy(key => key.Time)];

    /// <summary>In the order of their times.</summary>
    public ImmutableArray<CurveKey> Keys { get; }

    public CurveEnd Before { get; init; }

    public CurveEnd After { get; init; }

    /// <summary>A straight line.</summary>
    public static Curve Linear(float startTime, float startValue, float endTime, float endValue)
    {
        var slope = endTime > startTime ? (endValue - startValue) / (endTime - startTime) : 0;

        return new Curve(new CurveKey(startTime, startValue, slope, slope), new CurveKey(endTime, endValue, slope, slope));
    }

    /// <summary>The value at a time; 0 when there are no keys.</summary>
    public float Evaluate(float time)
    {
        if (Keys.Length == 0)
        {
            return 0;
        }

        time = fold(time, Keys[0].Time, Keys[^1].Time);

        if (!(time > Keys[0].Time))
        {
            return Keys[0].Value;
        }

        if (time >= Keys[^1].Time)
        {
            return Keys[^1].Value;
        }

        var (from, to) = (0, Keys.Length - 1);

        while (to - from > 1)
        {
            var middle = (from + to) / 2;
            (from, to) = Keys[middle].Time <= time ? (middle, to) : (from, middle);
        }

        return between(Keys[from], Keys[to], time);
    }

    private static float between(in CurveKey from, in CurveKey to, float time)
    {
        if (float.IsInfinity(from.OutTangent) || float.IsInfinity(to.InTangent))
        {
            return from.Value;
        }

        var length = to.Time - from.Time;
        var t = (time - from.Time) / length;
        var rest = 1 - t;

        return rest * rest * ((1 + 2 * t) * from.Value + t * length * from.OutTangent)
            + t * t * ((1 + 2 * rest) * to.Value - rest * length * to.InTangent);
    }

    private float fold(float time, float first, float last)
    {
        var end = time < first ? Before : time > last ? After : CurveEnd.Clamp;
        var length = last - first;

        if (end == CurveEnd.Clamp || length <= 0)
        {
            return time;
        }

        var period = end == CurveEnd.PingPong ? 2 * length : length;
        var into = (time - first) % period;
        into = into < 0 ? into + period : into;

        return first + (into > length ? period - into : into);
    }
}
