/*
 * Gives the value at a fractional position: At picks four neighbouring frames, near supplies those
 * past an edge, and Between blends them.
 */
namespace vrk.engine.sound;

/// <summary>Reads between the frames of a recording: a curve through the two before and the two after.</summary>
internal static class Interpolation
{
    /// <summary>
    /// The position must lie from 0 to below the length, as frames[index] is read unguarded.
    /// </summary>
    public static Vector2 At(ReadOnlySpan<Vector2> frames, double position, bool loops)
    {
        var index = (int)position;
        var way = (float)(position - index);

        // Of 5 frames, only indexes 1 and 2 have all neighbours inside.
        if (index > 0 && index + 2 < frames.Length)
        {
            return Between(frames[index - 1], frames[index], frames[index + 1], frames[index + 2], way);
        }

        return Between(near(frames, index - 1, loops), frames[index], near(frames, index + 1, loops), near(frames, index + 2, loops), way);
    }

    public static Vector2 Between(Vector2 before, Vector2 from, Vector2 to, Vector2 after, float way)
    {
        // Way 0 yields from and way 1 yields to, so neighbouring stretches join without a jump.
        var slope = (to - before) * 0.5f;
        var bend = before - (2.5f * from) + (2 * to) - (0.5f * after);
        var twist = (0.5f * (after - before)) + (1.5f * (from - to));
        return (((((twist * way) + bend) * way) + slope) * way) + from;
    }

    /// <summary>
    /// In a loop of 4 frames, index -1 wraps to 3; without looping it counts as silence.
    /// </summary>
    private static Vector2 near(ReadOnlySpan<Vector2> frames, int index, bool loops) =>
        loops ? frames[(index + frames.Length) % frames.Length]
        : index >= 0 && index < frames.Length ? frames[index]
        : default;
}
