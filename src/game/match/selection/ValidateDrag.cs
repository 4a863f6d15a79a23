using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection;

public static class ValidateDrag
{
    /// <summary>Whether the player chooses a target for what they have chosen before.</summary>
    public static bool IsDrag(Selection selection) =>
        selection.CurrentChoice is IEntityListSelection and not IDetailedRevealChoice and { Parent: IEntityListSelection };
}
