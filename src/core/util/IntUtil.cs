namespace vrk.core.util;

/// <summary>Keeps whole numbers within bounds.</summary>
public static class IntUtil
{
    /// <summary>Holds the value between the bounds. If they are the wrong way round, the upper one is tried first.</summary>
    public static int Clamp(int f, int min, int max) => f > max ? max : f < min ? min : f;
}
