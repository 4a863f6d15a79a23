using System.Collections;

namespace vrk.engine.animation;

/// <summary>Movements made by code, as step-wise tasks.</summary>
public static class Tween
{
    /// <summary>
    /// Calls <paramref name="apply"/> once per frame with the part of the way that is done: 0 in the first step, 1 in the
    /// last, when the time is over.
    /// </summary>
    public static IEnumerator Run(float seconds, Action<float> apply, Func<float, float>? easing = null, bool unscaled = false)
    {
        easing ??= Easing.OutCubic;
        var clock = Engine.Current.Clock;
        var start = now();

        for (var passed = 0d; passed < seconds; passed = now() - start)
        {
            apply(easing((float)(passed / seconds)));
            yield return null;
        }

        apply(1);

        double now() => unscaled ? clock.Unscaled : clock.Now;
    }

    /// <summary>Moves a number from one value to another.</summary>
    public static IEnumerator Run(float from, float to, float seconds, Action<float> apply, Func<float, float>? easing = null, bool unscaled = false) =>
        Run(seconds, part => apply(float.Lerp(from, to, part)), easing, unscaled);
}
