namespace vrk.engine.scene;

public static class Copying
{
    /// <summary>
    /// Copies a scene object, or the object of a component, with all below it. The copy takes over what content files can
    /// set, wired calls included; references inside the tree point into the copy; all else starts as constructed. If the
    /// copy is active, its created and enabled hooks have run when this returns, its started hooks have not.
    /// </summary>
    /// <param name="original">A scene object, a component or an interface of one; of a template or of a running scene.</param>
    /// <param name="parent">Where the copy goes, last among the children; null for the roots of the current scene.</param>
    /// <param name="keepWorldPose">True keeps the original's place in the world, false that relative to the parent.</param>
    /// <returns>The counterpart of what was given.</returns>
    public static T Copy<T>(this T original, Transform? parent = null, bool keepWorldPose = false)
        where T : class
    {
        var root = original switch
        {
            SceneObject sceneObject => sceneObject,
            Component component => component.Object,
            _ => throw new ArgumentException($"{original?.GetType().Name ?? "Nothing"} cannot be copied: it is no part of a scene.", nameof(original)),
        };

        if (root.Life == Life.Dead || original is Component { Life: not Life.Alive })
        {
            throw new InvalidOperationException($"{root.Path} was destroyed and cannot be copied.");
        }

        root.Game.CheckThread();
        Transform.CheckParent(parent, root);
        SceneObject copy;
        T counterpart;

        try
        {
            copy = build(root);
            fill(root);
            counterpart = (T)(object)((EngineObject)(object)original).Twin!;
        }
        finally
        {
            forget(root);
        }

        var pose = keepWorldPose ? (root.Transform.Position, root.Transform.Rotation, root.Transform.LossyScale) : default;
        copy.Transform.EnterPlace(parent);

        if (keepWorldPose)
        {
            copy.Transform.SetWorldPose(pose.Position, pose.Rotation, pose.LossyScale);
        }

        copy.Game.Lifecycle.Spread(copy);
        copy.Game.Lifecycle.TellParent(copy.Transform.Parent);
        return counterpart;
    }

    /// <summary>Makes the objects and components of the copy, still empty, and notes them as twins of the originals.</summary>
    private static SceneObject build(SceneObject from)
    {
        var to = new SceneObject(from.Game, from.Name, from.Transform.MakeAnother());
        from.Twin = to;
        from.Transform.Twin = to.Transform;
        to.TakeFlags(from);

        for (var i = 1; i < from.Components.Count; i++)
        {
            var component = from.Components[i];

            if (component.Life == Life.Alive)
            {
                var twin = component.Traits.Make();
                twin.Owner = to;
                to.Components.Add(twin);
                component.Twin = twin;
            }
        }

        foreach (var child in from.Transform.ChildList)
        {
            if (child.Object.Life == Life.Alive)
            {
                to.Transform.Attach(build(child.Object).Transform);
            }
        }

        return to;
    }

    private static void fill(SceneObject from)
    {
        ((Transform)from.Transform.Twin!).TakePlace(from.Transform);

        for (var i = 1; i < from.Components.Count; i++)
        {
            if (from.Components[i] is { Twin: Component twin } component)
            {
                twin.TakeEnabled(component);
                component.Traits.Copier(component, twin);
            }
        }

        foreach (var child in from.Transform.ChildList)
        {
            if (child.Twin is not null)
            {
                fill(child.Object);
            }
        }
    }

    private static void forget(SceneObject from)
    {
        if (from.Twin is null)
        {
            return;
        }

        from.Twin = null;

        foreach (var component in from.Components)
        {
            component.Twin = null;
        }

        foreach (var child in from.Transform.ChildList)
        {
            forget(child.Object);
        }
    }
}
