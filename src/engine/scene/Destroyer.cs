using vrk.engine.content;

namespace vrk.engine.scene;

/// <summary>Ends objects, components and assets, with their last hooks: at once, or when the frame ends.</summary>
internal sealed class Destroyer(Engine game)
{
    private readonly List<EngineObject> marked = [];

    /// <summary>Whether anything is to be destroyed when this frame ends.</summary>
    public bool HasMarked => marked.Count > 0;

    /// <summary>Marks an object or component, which is then destroyed when the frame ends.</summary>
    public void Mark(EngineObject doomed)
    {
        game.CheckThread();
        refuseTransform(doomed);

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
        refuseTransform(doomed);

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

            case AssetBundle bundle:
                bundle.Unload(unloadLoadedObjects: true);
                break;

            default:
                doomed.Life = Life.Dead;
                unload((Asset)doomed);
                break;
        }
    }

    private static void refuseTransform(EngineObject doomed)
    {
        if (doomed is Transform)
        {
            throw new InvalidOperationException($"{doomed.Path}: a transform lives as long as its object. Destroy the object.");
        }
    }

    private static void unload(Asset asset)
    {
        try
        {
            asset.OnUnloaded();
        }
        catch (Exception failure)
        {
            Log.Exception(failure, asset);
        }
    }

    private void destroyComponent(Component component)
    {
        end(component);
        component.Life = Life.Dead;
        component.Owner!.Components.Remove(component);
    }

    private void destroyObject(SceneObject root)
    {
        root.Life = Life.Dying;
        game.Lifecycle.Spread(root);

        // The last hooks may put more objects into the tree.
        while (endAll(root))
        {
        }

        var parent = root.Transform.Detach();
        kill(root);

        if (parent is not null)
        {
            game.Lifecycle.TellParent(parent);
        }
    }

    /// <summary>Gives all components of a tree their last hooks. False when all have had it.</summary>
    private bool endAll(SceneObject root)
    {
        var told = false;
        var last = ComponentLists.Rent();
        root.GetComponentsInChildren(last, includeInactive: true);

        foreach (var component in last)
        {
            // A hook may also have taken it out of the tree, as a pool does with what it lent: then it lives on.
            if (component.Life < Life.Dying && component.Transform.IsWithin(root.Transform))
            {
                told |= component.Has(ComponentState.Created);
                end(component);
            }
        }

        ComponentLists.GiveBack(last);
        return told;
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

    /// <summary>Gives a component its last hooks.</summary>
    private void end(Component component)
    {
        component.Life = Life.Dying;

        // The object may be inactive since a moment ago, in a walk that has not come to this component yet.
        game.Lifecycle.Refresh(component);
        game.Tasks.EndAll(component);

        if (component.Has(ComponentState.Created))
        {
            Hook.Run(component, static component => component.OnDestroyed());
        }
    }
}
