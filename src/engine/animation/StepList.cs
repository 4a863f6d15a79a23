namespace vrk.engine.animation;

/// <summary>Components that take one step per frame, in the order in which they were switched on.</summary>
internal sealed class StepList
{
    private readonly List<TimedComponent> all = [];
    private int frame;

    /// <summary>How many of them have had their step in this frame.</summary>
    private int stepped;

    /// <summary>Whether some were switched on since the last steps.</summary>
    public bool HasNew => stepped < all.Count;

    public void Add(TimedComponent component)
    {
        if (!component.Listed)
        {
            component.Listed = true;
            all.Add(component);
        }
    }

    /// <summary>Steps all that have not had their step in this frame, but not those that are switched on meanwhile.</summary>
    public void Step(Clock clock)
    {
        if (frame != clock.Frame)
        {
            (frame, stepped) = (clock.Frame, 0);
        }

        var end = all.Count;
        var kept = stepped;

        for (var i = stepped; i < end; i++)
        {
            var component = all[i];

            if (component.ActiveAndEnabled)
            {
                all[kept++] = component;
                step(component, clock);
            }
            else
            {
                component.Listed = false;
            }
        }

        all.RemoveRange(kept, end - kept);
        stepped = kept;
    }

    private static void step(TimedComponent component, Clock clock)
    {
        try
        {
            component.StepFrame(clock);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, component);
        }
    }
}
