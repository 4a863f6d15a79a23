namespace vrk.core.input.presses.filters;

/// <summary>Only what began on this object counts, or on something that is seen in it.</summary>
public sealed class FilterPressWithinHierarchy : PressFilter
{
    public override bool Matches(Press item) => item.Down.Contains(Transform);
}
