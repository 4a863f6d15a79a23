using System.Collections;
using vrk.core.match.selection;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.input.states;

/// <summary>
/// Once the first unit fights, the server asks who else does. Quick players use the next one before that question has come; what they do
/// then is done in it.
/// </summary>
internal sealed class AwaitFight(Func<ISelectionRoot, InputState> next) : InputState
{
    public override bool AwaitsPlayer => true;

    protected override IEnumerator execute()
    {
        while (playmatInput.AwaitsFight)
        {
            yield return null;
        }

        if (selection.CurrentOffer is MultipleSelectionWithTargetsNode fight)
        {
            playmatInput.EnterNewState(next(fight));
        }
    }
}
