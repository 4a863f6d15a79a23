namespace vrk.engine.animation;

/// <summary>How a movement is spread over its time: each takes the part of the time that has passed, from 0 to 1, and gives the part of the way.</summary>
public static class Easing
{
    public static float Linear(float time) => time;

    /// <summary>Slow at first.</summary>
    public static float InCubic(float time) => time * time * time;

    /// <summary>Slow at the end: what answers the player.</summary>
    public static float OutCubic(float time) => 1 - InCubic(1 - time);

    /// <summary>Slow at both ends.</summary>
    public static float InOutCubic(float time) => time < 0.5f ? 4 * InCubic(time) : 1 - (4 * InCubic(1 - time));
}
