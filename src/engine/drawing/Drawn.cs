namespace vrk.engine.drawing;

/// <summary>
/// Something that shows on the screen. Outside of canvases, things are drawn by order, then by distance from the
/// camera, the farthest first. Inside a canvas the tree decides: later over earlier, children over parents.
/// </summary>
public abstract class Drawn : Component
{
    private int order;

    [Authored]
    public int Order
    {
        get => order;
        set => Change(ref order, value);
    }

    /// <summary>The rectangle that the thing covers, in the object's own space.</summary>
    public virtual Rect Area => AreaOf(Transform);

    /// <summary>Its place among all that are switched on.</summary>
    internal LinkedListNode<Drawn> Node => field ??= new(this);

    /// <summary>Another number whenever it may look different.</summary>
    internal int Looks { get; private set; }

    /// <summary>From here up, stills are out of date when this piece looks different.</summary>
    private protected virtual Transform? ChangedPlace => Transform;

    /// <summary>Has the screen drawn again. Call it whenever something that shows has changed.</summary>
    public void Changed()
    {
        Looks++;

        if (Owner is { ActiveInHierarchy: true } owner)
        {
            owner.Game.Drawing.Changed(ChangedPlace);
        }
    }

    /// <summary>What something on this object covers unless it says otherwise.</summary>
    internal static Rect AreaOf(Transform place) => place is RectTransform rect ? rect.Rect : new Rect(-0.5f, -0.5f, 1, 1);

    internal override void Switched(bool on)
    {
        var look = Object.Look ??= new Look();
        look.Switch(this, on);
        Object.Game.Drawing.Switch(this, on);
    }

    /// <summary>Sets a member and has the screen drawn again if it is a new value.</summary>
    protected bool Change<T>(ref T member, T value)
    {
        if (EqualityComparer<T>.Default.Equals(member, value))
        {
            return false;
        }

        member = value;
        Changed();
        return true;
    }
}
