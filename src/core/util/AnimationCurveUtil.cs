namespace vrk.core.util;

public static class AnimationCurveUtil
{
    /// <summary>How long something that follows the curve takes, usually from time 0 on.</summary>
    public static float Duration(this Curve curve)
    {
        if (curve.Keys.Length == 1)
        {
            Log.Warning("I didn't expect to see only 1 keyframe! Returning duration = 0.");
        }

        if (curve.Keys.Length < 2)
        {
            return 0;
        }

        var first = curve.Keys[0].Time;

        if (first >= 0)
        {
            return curve.FinalTime();
        }

        Log.Warning("First point in the curve is at negative time!");
        return curve.FinalTime() - first;
    }

    /// <summary>The time of the last key; 0 if there is none.</summary>
    public static float FinalTime(this Curve curve) => curve.Keys is [.., var last] ? last.Time : 0;

    /// <summary>The value of the last key; not a number if there is none.</summary>
    public static float FinalValue(this Curve curve) => curve.Keys is [.., var last] ? last.Value : float.NaN;
}
