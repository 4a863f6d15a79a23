using vrk.core.data;

namespace vantrel.context;

/// <summary>What the player has chosen on a screen, for whoever opened it.</summary>
public sealed class PlayerDataSelection : DataComponent
{
    /// <summary>Null until then.</summary>
    public DataComposition? SelectedData { get; set; }

    public override string ToString() => $"[SingleDataPlayerSelection: SelectedData={SelectedData}]";
}
