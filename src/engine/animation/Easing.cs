namespace vrk.engine.animation;

/// <summary>How a movement is spread over its time: each takes the part of the time that has passed, from 0 to 1, and gives the part of the way.</summary>
public static class Easing
{
    /// <summary>Slow at the end: what answers the player.</summary>
    public static float OutCubic(float time) => 1 - cube(1 - time);

    /// <summary>Slow at both ends.</summary>
    public static float InOutCubic(float time) => time < 0.5f ? 4 * cube(time) : 1 - (4 * cube(1 - time));

    private static float cube(float number) => number * number * number;
}
