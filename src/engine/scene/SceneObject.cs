using System.Diagnostics.CodeAnalysis;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.engine.scene;

/// <summary>
/// A named node of the scene: a <see cref="Transform"/> with its children, and the components that give it behaviour.
/// </summary>
public sealed class SceneObject : EngineObject
{
    internal readonly Engine Game;
    internal readonly List<Component> Components = new(4);

    /// <summary>How many of the components wait to be started or to run their first frame.</summary>
    internal int DueComponents;

    /// <summary>What of this object shows on the screen; null for most.</summary>
    internal Look? Look;

    /// <summary>How this object takes part in layout; null for most.</summary>
    internal LayoutNode? Layout;

    private string name;
    private string tag = "";

    /// <summary>Makes an active object with a plain transform, last among the children of the parent or the current scene's roots.</summary>
    public SceneObject(string name = "", Transform? parent = null)
        : this(name, new Transform(), parent)
    {
    }

    private SceneObject(string name, Transform transform, Transform? parent)
        : this(Engine.Current, name, transform)
    {
        Game.CheckThread();

        if (parent is null)
        {
            Game.Scenes.Target.Adopt(transform);
            Game.Lifecycle.Spread(this);
        }
        else
        {
            transform.SetParent(parent, keepWorldPose: false);
        }
    }

    /// <summary>Makes an object that belongs to no scene yet and runs no hooks.</summary>
    internal SceneObject(Engine game, string name, Transform transform)
    {
        Game = game;
        this.name = name;
        Transform = transform;
        transform.Owner = this;
        Components.Add(transform);
    }

    public Transform Transform { get; }

    public override string Name
    {
        get => name;
        set => name = value;
    }

    /// <summary>The names from the root down to this object, separated by "/".</summary>
    public override string Path =>
        Transform.Parent is { } parent ? parent.Object.Path + "/" + name : name;

    /// <summary>Objects with the same tag can be looked up together, see <see cref="Scenes.FindTagged"/>.</summary>
    public string Tag
    {
        get => tag;
        set
        {
            Game.Tags.Move(this, tag, Game.Scenes.MakesInert ? "" : value);
            tag = value;
        }
    }

    /// <summary>0 to 31: which cameras see the object and which rays meet it.</summary>
    public int Layer { get; set; }

    /// <summary>The object's own flag.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>Whether the object and all its ancestors are active, in a loaded scene.</summary>
    public bool ActiveInHierarchy { get; internal set; }

    public Scene Scene => Transform.Root.RootScene!;

    /// <summary>Destroyed at the end of this frame, alone or with an ancestor.</summary>
    public bool MarkedForDestruction =>
        Life != Life.Alive || (Transform.Parent is { } parent && parent.Object.MarkedForDestruction);

    /// <summary>Makes an object whose transform is a rectangle on a canvas.</summary>
    public static SceneObject WithRect(string name = "", Transform? parent = null) => new(name, new RectTransform(), parent);

    /// <summary>Changes the object's own flag. Hooks of all components that it concerns run inside this call.</summary>
    public void SetActive(bool active)
    {
        if (ActiveSelf != active)
        {
            Game.CheckThread();
            ActiveSelf = active;
            Game.Lifecycle.Spread(this);
        }
    }

    public T AddComponent<T>()
        where T : Component, new()
    {
        checkRoomFor(typeof(T));
        var component = new T();
        attach(component);
        return component;
    }

    public Component AddComponent(Type type)
    {
        checkRoomFor(type);
        var component = ComponentKind.Of(type).Make();
        attach(component);
        return component;
    }

    /// <summary>The first component of the type, or that implements the interface, in component order; null if none.</summary>
    public T? GetComponent<T>()
        where T : class
    {
        foreach (var component in Components)
        {
            if (component is T match)
            {
                return match;
            }
        }

        return null;
    }

    public bool TryGetComponent<T>([NotNullWhen(true)] out T? component)
        where T : class
    {
        component = GetComponent<T>();
        return component is not null;
    }

    /// <summary>Adds the matching components of this object to the list, in component order.</summary>
    public void GetComponents<T>(List<T> found)
        where T : class
    {
        foreach (var component in Components)
        {
            if (component is T match)
            {
                found.Add(match);
            }
        }
    }

    /// <summary>The match on the nearest ancestor, this object first if included; null if none.</summary>
    public T? GetComponentInParents<T>(bool includeSelf = true)
        where T : class
    {
        for (var node = includeSelf ? Transform : Transform.Parent; node is not null; node = node.Parent)
        {
            if (node.Object.GetComponent<T>() is { } match)
            {
                return match;
            }
        }

        return null;
    }

    /// <summary>The first match below, this object included: root first, depth first; null if none.</summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
        {
            return null;
        }

        if (GetComponent<T>() is { } match)
        {
            return match;
        }

        foreach (var child in Transform.ChildList)
        {
            if (child.Object.GetComponentInChildren<T>(includeInactive) is { } below)
            {
                return below;
            }
        }

        return null;
    }

    /// <summary>Adds all matches below to the list, this object included: root first, depth first.</summary>
    public void GetComponentsInChildren<T>(List<T> found, bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
        {
            return;
        }

        GetComponents(found);

        foreach (var child in Transform.ChildList)
        {
            child.Object.GetComponentsInChildren(found, includeInactive);
        }
    }

    internal void TakeFlags(SceneObject original)
    {
        ActiveSelf = original.ActiveSelf;
        Layer = original.Layer;
        Tag = original.tag;
    }

    private void checkRoomFor(Type type)
    {
        Game.CheckThread();

        if (Life == Life.Dead)
        {
            throw new InvalidOperationException($"{Path} was destroyed and cannot get a {type.Name}.");
        }

        if (typeof(Transform).IsAssignableFrom(type))
        {
            throw new InvalidOperationException($"{Path} was made with its transform and cannot get a second one.");
        }
    }

    private void attach(Component component)
    {
        component.Owner = this;
        Components.Add(component);
        Game.Lifecycle.Refresh(component);
    }
}
