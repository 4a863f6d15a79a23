using System.Runtime.InteropServices;

namespace vrk.engine.ui;

/// <summary>
/// Places its object's children. What is inactive, marked for destruction or ignored by a <see cref="LayoutItem"/> doesn't
/// count.
/// </summary>
public abstract class LayoutGroup : Component, IMeasured
{
    private readonly List<RectTransform> items = [];
    private Edges padding;
    private Alignment align = Alignment.Top | Alignment.Left;
    private Axes control = Axes.Both;
    private Axes expand;
    private bool known;

    private protected LayoutGroup()
    {
    }

    /// <summary>Kept free around the children.</summary>
    [Authored]
    public Edges Padding
    {
        get => padding;
        set => Change(ref padding, value);
    }

    /// <summary>Where the children lie in room that they don't fill.</summary>
    [Authored]
    public Alignment Align
    {
        get => align;
        set => Change(ref align, value);
    }

    /// <summary>
    /// In which directions children get the size that their contents want. One whose contents say nothing keeps its own, and
    /// so do all in the other directions.
    /// </summary>
    [Authored]
    public Axes Control
    {
        get => control;
        set => Change(ref control, value);
    }

    /// <summary>In which directions children share the room that is left over, even if they don't ask for it.</summary>
    [Authored]
    public Axes Expand
    {
        get => expand;
        set => Change(ref expand, value);
    }

    /// <summary>The children that count, in their order.</summary>
    internal ReadOnlySpan<RectTransform> Items
    {
        get
        {
            if (!known)
            {
                collect();
            }

            return CollectionsMarshal.AsSpan(items);
        }
    }

    public abstract LayoutNeed Measure(LayoutAxis axis);

    /// <summary>Gives every item its place and size in one direction.</summary>
    internal abstract void Arrange(LayoutAxis axis);

    internal void Forget() => known = false;

    internal override void Switched(bool on)
    {
        LayoutNode.Of(Object).Group = on ? this : null;
        Object.Game.Layout.Changed(Transform);
    }

    protected void Change<T>(ref T member, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(member, value))
        {
            member = value;
            Layout.Tell(this);
        }
    }

    /// <summary>The room that an item wants in one direction.</summary>
    private protected LayoutNeed NeedOf(RectTransform item, LayoutAxis axis)
    {
        var need = LayoutNode.NeedOf(item.Object, axis);
        var expands = expand.Has(axis);

        if (control.Has(axis) && (need.IsKnown || expands))
        {
            return new LayoutNeed(MathF.Max(need.Min, 0), need.Size, MathF.Max(need.Flexible, expands ? 1 : 0));
        }

        var size = item.Object.Layout?.Fit is { } fit && fit.Axes.Has(axis) ? need.Size : item.Size[(int)axis];
        return new LayoutNeed(size, size, expands ? 1 : 0);
    }

    /// <summary>Puts an item into the room that it got. One that keeps its size may not fill it.</summary>
    private protected void Place(RectTransform item, LayoutAxis axis, float start, float room, in LayoutNeed need)
    {
        var size = control.Has(axis) ? room : need.Preferred;
        Object.Game.Layout.Place(item, axis, start + ((room - size) * align.Before(axis)), size);
    }

    private void collect()
    {
        known = true;
        items.Clear();

        foreach (var child in Transform.Children)
        {
            if (child is RectTransform { Object: { ActiveSelf: true, Life: Life.Alive, Layout: not { Ignored: true } } } item)
            {
                items.Add(item);
            }
        }
    }
}
