namespace vrk.engine.scene;

/// <summary>What differs between the passes over components that a frame makes.</summary>
internal interface IPassHook
{
    static abstract ComponentState Listed { get; }

    static abstract ref int From(Component component);

    static abstract void Run(Component component);
}

internal readonly struct FrameHook : IPassHook
{
    public static ComponentState Listed => ComponentState.InFramePass;

    public static ref int From(Component component) => ref component.FrameFrom;

    public static void Run(Component component) => component.OnFrame();
}

internal readonly struct LateHook : IPassHook
{
    public static ComponentState Listed => ComponentState.InLatePass;

    public static ref int From(Component component) => ref component.LateFrom;

    public static void Run(Component component) => component.OnLateFrame();
}

internal static class Pass
{
    /// <summary>Frame numbers are kept as their complement, which is negative, while a hook is off: one comparison tells all.</summary>
    public const int Off = ~0;
}

/// <summary>
/// The components that have one kind of per-frame hook, in the order in which they joined. Each gets the hook at most
/// once per frame. The list changes only between passes; a component that is switched off is skipped at once.
/// </summary>
internal sealed class Pass<THook>
    where THook : struct, IPassHook
{
    private readonly List<Component> joining = [];
    private Component[] components = new Component[64];
    private int count;
    private int stale;
    private bool walking;

    public void SwitchOn(Component component)
    {
        ref var from = ref THook.From(component);

        if (from < 0)
        {
            from = ~from;
        }

        if (component.Has(THook.Listed))
        {
            stale--;
            return;
        }

        component.State |= THook.Listed;

        if (walking)
        {
            joining.Add(component);
        }
        else
        {
            append(component);
        }
    }

    public void SwitchOff(Component component)
    {
        ref var from = ref THook.From(component);

        if (from >= 0)
        {
            from = ~from;
            stale++;
        }
    }

    /// <summary>Gives one component its hook now, unless it had it in this frame.</summary>
    public void RunOne(Component component, int frame)
    {
        ref var from = ref THook.From(component);

        if ((uint)from <= (uint)frame)
        {
            from = frame + 1;

            try
            {
                THook.Run(component);
            }
            catch (Exception failure)
            {
                Log.Exception(failure, component);
            }
        }
    }

    public void Run(int frame)
    {
        dropStale();
        walking = true;
        var next = 0;

        while (next < count)
        {
            next = runFrom(next, (uint)frame);
        }

        walking = false;

        foreach (var component in joining)
        {
            append(component);
        }

        joining.Clear();
    }

    /// <summary>Runs to the end or to the first failure, so that the usual case has no exception frame per component.</summary>
    private int runFrom(int next, uint frame)
    {
        var walked = components.AsSpan(0, count);

        try
        {
            for (; next < walked.Length; next++)
            {
                var component = walked[next];
                ref var from = ref THook.From(component);

                if ((uint)from <= frame)
                {
                    from = (int)frame + 1;
                    THook.Run(component);
                }
            }
        }
        catch (Exception failure)
        {
            Log.Exception(failure, components[next]);
            next++;
        }

        return next;
    }

    private void append(Component component)
    {
        if (count == components.Length)
        {
            Array.Resize(ref components, count * 2);
        }

        components[count++] = component;
    }

    private void dropStale()
    {
        if (stale == 0)
        {
            return;
        }

        var kept = 0;

        for (var i = 0; i < count; i++)
        {
            var component = components[i];

            if (THook.From(component) >= 0)
            {
                components[kept++] = component;
            }
            else
            {
                component.State &= ~THook.Listed;
            }
        }

        Array.Clear(components, kept, count - kept);
        count = kept;
        stale = 0;
    }
}
