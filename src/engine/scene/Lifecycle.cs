using vrk.engine.content;

namespace vrk.engine.scene;

/// <summary>
/// Runs the hooks of components: at once when something is made, activated, enabled or destroyed, and in the passes of a
/// frame. Everything that a walk visits is collected first, since hooks may change the scene under it.
/// </summary>
internal sealed class Lifecycle(Engine game)
{
    /// <summary>Components that make new ones without end would otherwise stop the frame for good.</summary>
    private const int mostRounds = 16;

    private readonly Pass<FrameHook> frames = new();
    private readonly Pass<LateHook> lates = new();
    private readonly Stack<List<Component>> scratch = [];
    private readonly List<EngineObject> marked = [];
    private List<Component> due = [];
    private List<Component> preparing = [];

    /// <summary>Brings the active state of a subtree in line with its flags and its place, and tells its components.</summary>
    public void Spread(SceneObject root)
    {
        game.CheckThread();
        var active = root.Life < Life.Dying && root.ActiveSelf && root.Transform.InActivePlace;

        if (root.ActiveInHierarchy == active)
        {
            return;
        }

        var touched = rent();
        mark(root, active, touched);
        game.Layout.Changed(root.Transform);
        refreshAll(touched);
    }

    /// <summary>Activates the roots of a new scene: all of them can be found before the first hook runs.</summary>
    public void Spread(ReadOnlySpan<Transform> roots)
    {
        var touched = rent();

        foreach (var root in roots)
        {
            if (root.Object.ActiveSelf)
            {
                mark(root.Object, active: true, touched);
            }
        }

        refreshAll(touched);
    }

    /// <summary>Runs the hooks that bring a component in line with its enabled flag and its object's state.</summary>
    public void Refresh(Component component)
    {
        if (component.Has(ComponentState.InCreated))
        {
            return;
        }

        var owner = component.Owner!;

        if (!component.Has(ComponentState.Created) && owner.ActiveInHierarchy && component.Life < Life.Dying)
        {
            component.State |= ComponentState.Created | ComponentState.InCreated;
            run(component, static component => component.OnCreated());
            component.State &= ~ComponentState.InCreated;
        }

        var live = component.Enabled && owner.ActiveInHierarchy && component.Life < Life.Dying;

        if (live == component.Has(ComponentState.Live))
        {
            return;
        }

        if (live)
        {
            component.State |= ComponentState.Live;
            component.Switched(on: true);
            switchOn(component);
            run(component, static component => component.OnEnabled());
        }
        else
        {
            component.State &= ~ComponentState.Live;
            frames.SwitchOff(component);
            lates.SwitchOff(component);
            run(component, static component => component.OnDisabled());
            component.Switched(on: false);
        }
    }

    /// <summary>
    /// Gives every component that is new or newly enabled its started hook, parents first, then its first per-frame hook,
    /// until none is left.
    /// </summary>
    public void Prepare()
    {
        List<Component>? doomed = null;

        for (var round = 0; due.Count > 0; round++)
        {
            if (round == mostRounds)
            {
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
                    (doomed ??= rent()).Add(component);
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

            giveBack(doomed);
        }
    }

    public void RunFrameHooks() => frames.Run(game.Clock.Frame);

    public void RunLateHooks() => lates.Run(game.Clock.Frame);

    /// <summary>Marks an object or component, which is then destroyed when the frame ends.</summary>
    public void Mark(EngineObject doomed)
    {
        game.CheckThread();

        if (doomed.Life == Life.Alive)
        {
            doomed.Life = Life.Marked;
            marked.Add(doomed);
            var place = (doomed as SceneObject)?.Transform ?? (doomed as Component)?.Transform;

            if (place is not null)
            {
                game.Drawing.Changed(place);
                game.Layout.Changed(place);
            }
        }
    }

    /// <summary>Destroys what was marked, and what is marked meanwhile by the last hooks.</summary>
    public void DestroyMarked()
    {
        // Grows while it is walked.
        for (var i = 0; i < marked.Count; i++)
        {
            DestroyNow(marked[i]);
        }

        marked.Clear();
    }

    public void DestroyNow(EngineObject doomed)
    {
        game.CheckThread();

        if (doomed.Life >= Life.Dying)
        {
            return;
        }

        switch (doomed)
        {
            case SceneObject sceneObject:
                destroyObject(sceneObject);
                break;

            case Component component:
                destroyComponent(component);
                break;

            default:
                doomed.Life = Life.Dead;
                ((Asset)doomed).OnUnloaded();
                break;
        }
    }

    public void ChildrenChanged(SceneObject parent)
    {
        for (var i = 0; i < parent.Components.Count; i++)
        {
            var component = parent.Components[i];

            if (component.Traits.ChildrenChanged && component.Has(ComponentState.Live))
            {
                run(component, static component => component.OnChildrenChanged());
            }
        }
    }

    public void RectChanged(SceneObject owner)
    {
        for (var i = 0; i < owner.Components.Count; i++)
        {
            var component = owner.Components[i];

            if (component.Traits.RectChanged && component.Has(ComponentState.Live))
            {
                run(component, static component => component.OnRectChanged());
            }
        }
    }

    /// <summary>Tells every live component, for example that the window lost the focus.</summary>
    public void Tell(Action<Component> hook)
    {
        var told = rent();

        foreach (var root in game.Scenes.AllRoots())
        {
            root.GetComponentsInChildren(told);
        }

        foreach (var component in told)
        {
            if (component.Has(ComponentState.Live))
            {
                run(component, hook);
            }
        }

        giveBack(told);
    }

    private static void run(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, component);
        }
    }

    private static void mark(SceneObject node, bool active, List<Component> touched)
    {
        node.ActiveInHierarchy = active;
        touched.AddRange(node.Components);

        foreach (var child in node.Transform.ChildList)
        {
            var childActive = active && child.Object.ActiveSelf && child.Object.Life < Life.Dying;

            if (child.Object.ActiveInHierarchy != childActive)
            {
                mark(child.Object, childActive, touched);
            }
        }
    }

    private void refreshAll(List<Component> touched)
    {
        foreach (var component in touched)
        {
            Refresh(component);

            if (!component.Owner!.ActiveInHierarchy)
            {
                game.Tasks.EndAll(component);
            }
        }

        giveBack(touched);
    }

    private void switchOn(Component component)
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
            || (marked.Count > 0 && component.Owner!.MarkedForDestruction))
        {
            return;
        }

        component.State |= ComponentState.Started;
        joinPasses(component);
        run(component, static component => component.OnStarted());
    }

    private void destroyComponent(Component component)
    {
        if (component is Transform)
        {
            throw new InvalidOperationException($"{component.Path}: a transform lives as long as its object. Destroy the object.");
        }

        component.Life = Life.Dying;
        Refresh(component);
        game.Tasks.EndAll(component);
        finish(component);
        component.Owner!.Components.Remove(component);
    }

    private void destroyObject(SceneObject root)
    {
        root.Life = Life.Dying;
        Spread(root);

        var last = rent();
        root.GetComponentsInChildren(last, includeInactive: true);

        foreach (var component in last)
        {
            if (component.Life < Life.Dying)
            {
                component.Life = Life.Dying;
                tellDestroyed(component);
            }
        }

        giveBack(last);
        root.Transform.Detach();
        kill(root);
    }

    private void kill(SceneObject node)
    {
        foreach (var component in node.Components)
        {
            component.Life = Life.Dead;
        }

        foreach (var child in node.Transform.ChildList)
        {
            kill(child.Object);
        }

        node.Life = Life.Dead;
        game.Tags.Move(node, node.Tag, "");
    }

    private static void finish(Component component)
    {
        tellDestroyed(component);
        component.Life = Life.Dead;
    }

    private static void tellDestroyed(Component component)
    {
        if (component.Has(ComponentState.Created))
        {
            run(component, static component => component.OnDestroyed());
        }
    }

    private List<Component> rent() => scratch.TryPop(out var list) ? list : [];

    private void giveBack(List<Component> list)
    {
        list.Clear();
        scratch.Push(list);
    }
}
