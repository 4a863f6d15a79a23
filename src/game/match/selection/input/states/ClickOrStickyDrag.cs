using System.Collections;
using vantrel.match.selection.combat;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.input.states;

/// <summary>Units that can only attack do so at once. Anything else then follows the pointer, or aims there.</summary>
internal sealed class ClickOrStickyDrag(EntityID entity, ISelectionRoot offer) : InputState
{
    protected override IEnumerator execute() =>
        mayOnlyAttack(entity, (IEntityListSelection)offer) ? new PreemptiveAttack(entity) : PlaymatSelections.SelectEntityAndAdvance(entity, offer);
}
