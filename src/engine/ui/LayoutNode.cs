namespace vrk.engine.ui;

/// <summary>
/// The enabled layout parts of one scene object, and what was worked out for it. That stays valid until something below
/// changes, so that one changed text in a long list costs little.
/// </summary>
internal sealed class LayoutNode(SceneObject owner)
{
    private LayoutNeed? width;
    private LayoutNeed? height;

    public LayoutGroup? Group;
    public LayoutItem? Item;
    public FitContent? Fit;

    /// <summary>Listed among those to arrange.</summary>
    public bool Queued;

    /// <summary>How often it was arranged in this update.</summary>
    public int Rounds;

    public RectTransform? Rect { get; } = owner.Transform as RectTransform;

    public bool Ignored => Item is { Ignore: true };

    /// <summary>Whether it places itself or others.</summary>
    public bool IsActor => Group.Exists() || Fit.Exists();

    /// <summary>The directions in which the places below are out of date.</summary>
    public Axes Stale { get; private set; }

    public static LayoutNode Of(SceneObject owner) => owner.Layout ??= new LayoutNode(owner);

    /// <summary>What an object needs by what its components say.</summary>
    public static LayoutNeed NeedOf(SceneObject thing, LayoutAxis axis) =>
        thing.Layout is { } node ? node.need(axis) : measure(thing, axis);

    /// <summary>Something here or below wants to be larger or smaller.</summary>
    public void Forget()
    {
        width = height = null;
        Stale = Axes.Both;
        Group?.Forget();
    }

    /// <summary>It was given another size: what lies in it moves, and texts break into other lines.</summary>
    public void Resized(bool wider)
    {
        if (wider)
        {
            height = null;
            Stale = Axes.Both;
        }

        Stale |= Axes.Height;
    }

    /// <summary>Takes the size that the contents want, where nobody else decides.</summary>
    public void TakeOwnSize(LayoutAxis axis)
    {
        if (Fit is { } fit && fit.Axes.Has(axis))
        {
            var size = Rect!.Size;
            size[(int)axis] = axis == LayoutAxis.Horizontal ? MathF.Min(need(axis).Size, fit.MostWidth) : need(axis).Size;
            Rect.SetSize(size);
        }
    }

    /// <summary>Places what is below in one direction, as far down as something is out of date.</summary>
    public void Arrange(LayoutAxis axis)
    {
        if (!Stale.Has(axis))
        {
            return;
        }

        if (axis == LayoutAxis.Horizontal)
        {
            // What gets another width may need another height.
            height = null;
            Stale = Axes.Height;
        }
        else
        {
            Stale &= ~Axes.Height;
        }

        if (Group is not { } group)
        {
            return;
        }

        group.Arrange(axis);

        foreach (var item in group.Items)
        {
            item.Object.Layout?.Arrange(axis);
        }
    }

    private LayoutNeed need(LayoutAxis axis)
    {
        ref var known = ref axis == LayoutAxis.Horizontal ? ref width : ref height;
        return known ??= Item is { } item ? item.Need(axis).Over(measure(owner, axis)) : measure(owner, axis);
    }

    private static LayoutNeed measure(SceneObject thing, LayoutAxis axis)
    {
        var need = LayoutNeed.None;

        foreach (var component in thing.Components)
        {
            if (component is IMeasured measured && component is { Life: Life.Alive, ActiveAndEnabled: true })
            {
                need = need.Or(measured.Measure(axis));
            }
        }

        return need;
    }
}
