namespace vrk.core.input.presses.filters;

/// <summary>Only presses on this object count, or on something that is seen in it: where they began, and once they are over, where they ended.</summary>
public sealed class FilterPressWithinHierarchy : PressFilter
{
    public override bool Matches(Press item) => (item.Up ?? item.Down).Contains(Transform);
}
