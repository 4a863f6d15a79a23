namespace vrk.engine.scene;

public static class Destruction
{
    /// <summary>
    /// Marks a scene object with all below it, or a single component. It dies when the frame ends; until then it exists,
    /// can be found and keeps its place, but is neither drawn nor selected. Null and what is gone already are fine.
    /// </summary>
    public static void Destroy(this EngineObject? doomed)
    {
        if (doomed.Exists())
        {
            Engine.Current.Destroyer.Mark(doomed);
        }
    }

    /// <summary>Destroys at once, with all last hooks inside this call.</summary>
    public static void DestroyNow(this EngineObject? doomed)
    {
        if (doomed.Exists())
        {
            Engine.Current.Destroyer.DestroyNow(doomed);
        }
    }
}
