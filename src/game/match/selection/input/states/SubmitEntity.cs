using System.Collections;
using vrk.core.match;
using vrk.core.match.selection;

namespace vantrel.match.selection.input.states;

/// <summary>The player takes something up by a key. Nobody lets go of a card then: one without targets is played at once.</summary>
internal sealed class SubmitEntity(EntityID entity, ISelectionRoot offer) : InputState
{
    protected override IEnumerator execute()
    {
        yield return PlaymatSelections.SelectEntityAndAdvance(entity, offer);
        PlaymatSelections.TryPlay(offer);
    }
}
