using System.Collections;
using vrk.core.match;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.input.states;

/// <summary>Chooses a target, or takes it back. When there are enough, it goes on.</summary>
internal sealed class SelectTarget(EntityID target, IEntityListSelection choice) : InputState
{
    protected override IEnumerator execute()
    {
        var offer = choice.Root;

        if (SelectableEntities.IsChosen(target, choice))
        {
            yield return new TryUnselectEntity(target);
        }
        else
        {
            var selecting = new TrySelectEntity(target);
            yield return selecting;

            if (selecting.Status.Failed)
            {
                if (clickAndDrag.DraggedCard is not null)
                {
                    PlaymatSelections.CancelToStart();
                }

                yield break;
            }

            if (choice.AvailableSelections.Count == 0 && choice is not ICostedSelection && choice.MayAdvance)
            {
                offer.Advance();
            }
        }

        // The next target of the same card is aimed at in the same way.
        if (!offer.IsOpen || offer.Current is not EntityListTargetNode)
        {
            clickAndDrag.Clear();
        }
    }
}
