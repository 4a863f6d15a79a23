/*
 * Each property asks the current engine for its clock anew on every read and stores nothing here,
 * so values follow whichever game is running.
 */
namespace vrk.engine;

/// <summary>Short forms for the running game's <see cref="Clock"/>.</summary>
public static class Time
{
    public static double Now => Engine.Current.Clock.Now;

    public static float Delta => Engine.Current.Clock.Delta;

    public static double Unscaled => Engine.Current.Clock.Unscaled;

    public static float UnscaledDelta => Engine.Current.Clock.UnscaledDelta;

    public static double Real => Engine.Current.Clock.Real;

    public static int Frame => Engine.Current.Clock.Frame;
}
