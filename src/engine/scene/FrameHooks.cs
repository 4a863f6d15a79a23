namespace vrk.engine.scene;

/// <summary>
/// The hooks that come frame by frame: started, once, then the per-frame and the late hook for as long as the component is
/// live.
/// </summary>
internal sealed class FrameHooks(Engine game)
{
    /// <summary>Components that make new ones without end would otherwise stop the frame for good.</summary>
    private const int mostRounds = 16;

    private readonly Pass<FrameHook> frames = new();
    private readonly Pass<LateHook> lates = new();
    private List<Component> due = [];

    /// <summary>The frame that had enough of new components.</summary>
    private int full;
    private List<Component> preparing = [];

    /// <summary>
    /// Gives every component that is new or newly enabled its started hook, parents first, then its first per-frame hook,
    /// until none is left.
    /// </summary>
    public void Prepare()
    {
        if (full == game.Clock.Frame)
        {
            return;
        }

        List<Component>? doomed = null;

        for (var round = 0; due.Count > 0; round++)
        {
            if (round == mostRounds)
            {
                full = game.Clock.Frame;
                Log.Error($"New components kept making new ones {mostRounds} times in a row. The rest waits for the next frame.", due[0]);
                break;
            }

            (preparing, due) = (due, preparing);

            foreach (var component in preparing)
            {
                startAncestors(component.Owner!.Transform.Parent);
                start(component);
            }

            foreach (var component in preparing)
            {
                if (component.Has(ComponentState.Started))
                {
                    frames.RunOne(component, game.Clock.Frame);
                }
                else if (component.Has(ComponentState.Live))
                {
                    (doomed ??= ComponentLists.Rent()).Add(component);
                }
            }

            preparing.Clear();
        }

        // Marked for destruction before they were started. Should the game still take one out of the dying tree, it must
        // start in the next frame.
        if (doomed is not null)
        {
            foreach (var component in doomed)
            {
                addDue(component);
            }

            ComponentLists.GiveBack(doomed);
        }
    }

    public void RunFrame() => frames.Run(game.Clock.Frame);

    public void RunLate() => lates.Run(game.Clock.Frame);

    /// <summary>The component became live. Its hooks begin with the next preparation.</summary>
    public void SwitchOn(Component component)
    {
        if (!component.Has(ComponentState.Started))
        {
            addDue(component);
            return;
        }

        joinPasses(component);

        if (component.Traits.Frame)
        {
            addDue(component);
        }
    }

    public void SwitchOff(Component component)
    {
        if (component.Traits.Frame)
        {
            frames.SwitchOff(component);
        }

        if (component.Traits.LateFrame)
        {
            lates.SwitchOff(component);
        }
    }

    private void joinPasses(Component component)
    {
        if (component.Traits.Frame)
        {
            frames.SwitchOn(component);
        }

        if (component.Traits.LateFrame)
        {
            lates.SwitchOn(component);
        }
    }

    private void addDue(Component component)
    {
        if (!component.Has(ComponentState.Due))
        {
            component.State |= ComponentState.Due;
            component.Owner!.DueComponents++;
            due.Add(component);
        }
    }

    private void startAncestors(Transform? node)
    {
        if (node is null)
        {
            return;
        }

        startAncestors(node.Parent);

        if (node.Object.DueComponents == 0)
        {
            return;
        }

        for (var i = 0; i < node.Object.Components.Count; i++)
        {
            if (node.Object.Components[i].Has(ComponentState.Due))
            {
                start(node.Object.Components[i]);
            }
        }
    }

    private void start(Component component)
    {
        if (component.Has(ComponentState.Due))
        {
            component.State &= ~ComponentState.Due;
            component.Owner!.DueComponents--;
        }

        if (component.Has(ComponentState.Started)
            || !component.Has(ComponentState.Live)
            || component.Life != Life.Alive
            || (game.Destroyer.HasMarked && component.Owner!.MarkedForDestruction))
        {
            return;
        }

        component.State |= ComponentState.Started;
        joinPasses(component);
        Hook.Run(component, static component => component.OnStarted());
    }
}
