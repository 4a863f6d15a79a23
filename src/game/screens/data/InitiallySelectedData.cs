using vrk.core.data;

namespace vantrel.data;

/// <summary>Which item of a list was selected when the list was first shown.</summary>
public sealed class InitiallySelectedData(DataComposition? initialSelection = null) : SelectedData<DataComposition>(initialSelection)
{
    public override DataComponent Clone() => new InitiallySelectedData(Selected);
}
