using vrk.core.data;

namespace vantrel.data;

/// <summary>Which item of a list is selected if the player selects none.</summary>
public sealed class DefaultSelectedData(DataComposition? initialSelection = null) : SelectedData<DataComposition>(initialSelection)
{
    public override DataComponent Clone() => new DefaultSelectedData(Selected);
}
