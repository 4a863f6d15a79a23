using System.Runtime.InteropServices;

namespace vrk.engine.scene;

/// <summary>
/// Runs the hooks that come at once, when something is made, activated, enabled, moved or switched off. Everything that a
/// walk visits is collected first, since hooks may change the scene under it.
/// </summary>
internal sealed class Lifecycle(Engine game)
{
    /// <summary>Brings the active state of a subtree in line with its flags and its place, and tells its components.</summary>
    public void Spread(SceneObject root)
    {
        game.CheckThread();
        var active = root.Life < Life.Dying && root.ActiveSelf && root.Transform.InActivePlace;

        if (root.ActiveInHierarchy == active)
        {
            return;
        }

        var touched = ComponentLists.Rent();
        mark(root, active, touched);
        game.Layout.Changed(root.Transform);
        refreshAll(touched);
    }

    /// <summary>Activates the roots of a new scene: all of them can be found before the first hook runs.</summary>
    public void Spread(ReadOnlySpan<Transform> roots)
    {
        var touched = ComponentLists.Rent();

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
            Hook.Run(component, static component => component.OnCreated());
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
            switchOver(component, on: true);
            game.FrameHooks.SwitchOn(component);

            if (component.Traits.Enabled)
            {
                Hook.Run(component, static component => component.OnEnabled());
            }
        }
        else
        {
            component.State &= ~ComponentState.Live;
            game.FrameHooks.SwitchOff(component);

            if (component.Traits.Disabled)
            {
                Hook.Run(component, static component => component.OnDisabled());
            }

            // Unless the hook switched it on again.
            switchOver(component, on: component.Has(ComponentState.Live));
        }
    }

    /// <summary>The children of this parent, or the roots if it is null, are others now or in another order.</summary>
    public void TellParent(Transform? parent)
    {
        game.Drawing.Rearranged(parent);
        game.Ui.ChangeReach();

        if (parent is not { Life: < Life.Dying, Object: { ActiveInHierarchy: true } owner })
        {
            return;
        }

        game.Layout.Changed(parent);

        for (var i = 0; i < owner.Components.Count; i++)
        {
            var component = owner.Components[i];

            if (component.Traits.ChildrenChanged && component.Has(ComponentState.Live))
            {
                Hook.Run(component, static component => component.OnChildrenChanged());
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
                Hook.Run(component, static component => component.OnRectChanged());
            }
        }
    }

    /// <summary>Tells every live component, for example that the window lost the focus.</summary>
    public void Tell(Action<Component> hook)
    {
        var told = ComponentLists.Rent();

        foreach (var root in game.Scenes.AllRoots())
        {
            root.GetComponentsInChildren(told);
        }

        foreach (var component in told)
        {
            if (component.Has(ComponentState.Live))
            {
                Hook.Run(component, hook);
            }
        }

        ComponentLists.GiveBack(told);
    }

    private static void switchOver(Component component, bool on)
    {
        if (component.Traits.Switched && on != component.Has(ComponentState.SwitchedOn))
        {
            component.State ^= ComponentState.SwitchedOn;
            component.Switched(on);
        }
    }

    private static void mark(SceneObject node, bool active, List<Component> touched)
    {
        node.ActiveInHierarchy = active;
        touched.AddRange(CollectionsMarshal.AsSpan(node.Components));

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

            if (component.FirstTask is not null && !component.Owner!.ActiveInHierarchy)
            {
                game.Tasks.EndAll(component);
            }
        }

        ComponentLists.GiveBack(touched);
    }
}
