namespace vrk.engine.ui;

/// <summary>Places its object's children one after the other.</summary>
public abstract class LinearLayout : LayoutGroup
{
    private readonly LayoutAxis along;
    private float spacing;
    private bool isFirstApart;

    private protected LinearLayout(LayoutAxis along) => this.along = along;

    /// <summary>Between neighbours.</summary>
    [Authored]
    public float Spacing
    {
        get => spacing;
        set => Change(ref spacing, value);
    }

    /// <summary>Whether the first one stands at the very beginning, and all room that is left comes after it: so it has its place whatever follows.</summary>
    [Authored]
    public bool IsFirstApart
    {
        get => isFirstApart;
        set => Change(ref isFirstApart, value);
    }

    public sealed override LayoutNeed Measure(LayoutAxis axis)
    {
        var total = axis == along ? sum(axis) : largest(axis);
        var padding = Padding.Along(axis);
        return total with { Min = total.Min + padding, Preferred = total.Preferred + padding };
    }

    internal sealed override void Arrange(LayoutAxis axis)
    {
        if (axis == along)
        {
            arrangeAlong();
        }
        else
        {
            arrangeAcross(axis);
        }
    }

    private LayoutNeed sum(LayoutAxis axis)
    {
        var total = new LayoutNeed(0, 0, 0);

        foreach (var item in Items)
        {
            var need = NeedOf(item, axis);
            total = new LayoutNeed(total.Min + need.Min, total.Preferred + need.Preferred, total.Flexible + need.Flexible);
        }

        var gaps = spacing * Math.Max(0, Items.Length - 1);
        return total with { Min = total.Min + gaps, Preferred = total.Preferred + gaps };
    }

    private LayoutNeed largest(LayoutAxis axis)
    {
        var total = new LayoutNeed(0, 0, 0);

        foreach (var item in Items)
        {
            total = total.Or(NeedOf(item, axis));
        }

        return total;
    }

    private void arrangeAlong()
    {
        var total = sum(along);
        var room = ((RectTransform)Transform).Size[(int)along] - Padding.Along(along);
        var left = MathF.Max(0, room - total.Preferred);
        var share = total.Flexible > 0 ? left / total.Flexible : 0;

        // Where there is less room than wanted, all give way in the same measure, down to their least sizes.
        var granted = total.Preferred > total.Min ? Math.Clamp((room - total.Min) / (total.Preferred - total.Min), 0, 1) : 1;
        var free = total.Flexible > 0 ? 0 : left;
        var place = Padding.Before(along) + (isFirstApart ? 0 : free * Align.Before(along));

        foreach (var item in Items)
        {
            var need = NeedOf(item, along);
            var size = float.Lerp(need.Min, need.Preferred, granted) + (share * need.Flexible);
            Place(item, along, place, size, need);
            place += size + spacing + (isFirstApart && item == Items[0] ? free : 0);
        }
    }

    private void arrangeAcross(LayoutAxis axis)
    {
        var room = ((RectTransform)Transform).Size[(int)axis] - Padding.Along(axis);

        foreach (var item in Items)
        {
            var need = NeedOf(item, axis);
            var size = MathF.Max(need.Min, need.Flexible > 0 ? room : MathF.Min(need.Preferred, room));
            Place(item, axis, Padding.Before(axis) + ((room - size) * Align.Before(axis)), size, need);
        }
    }
}

/// <summary>Places its object's children side by side.</summary>
public sealed class RowLayout() : LinearLayout(LayoutAxis.Horizontal);

/// <summary>Places its object's children one below the other.</summary>
public sealed class ColumnLayout() : LinearLayout(LayoutAxis.Vertical);
