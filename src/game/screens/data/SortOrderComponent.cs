namespace vantrel.data;

/// <summary>The place of a data object among others. Lower ones come first.</summary>
public sealed class SortOrderComponent(int order) : DataComponent
{
    public int Order => order;
}
