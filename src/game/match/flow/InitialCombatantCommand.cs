using System.Collections;
using vantrel.match.messages;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;

namespace vantrel.match.flow;

/// <summary>Chooses in the next offer who fights, and against whom: the player has said so already.</summary>
public sealed class InitialCombatantCommand(InitialCombatant message) : Command
{
    protected override IEnumerator execute()
    {
        var selection = Selection.Get();
        var next = selection.CurrentOffer;
        selection.SelectionBegan += take;

        try
        {
            while (next is null && selection.Exists())
            {
                yield return null;
            }
        }
        finally
        {
            selection.SelectionBegan -= take;
        }

        // The player may have been quicker, or be asked something else. What they said has no meaning in a later fight.
        if (next is MultipleSelectionWithTargetsNode { IsOpen: true } && choose(selection, message.Fighter!))
        {
            choose(selection, message.Opponent!);
        }

        void take(ISelectionRoot root) => next ??= root;
    }

    private static bool choose(Selection selection, EntityID entity)
    {
        if (selection.CurrentChoice is not IEntityListSelection choice || !choice.AvailableSelections.Contains(entity))
        {
            return false;
        }

        choice.Select(entity);
        selection.CurrentOffer!.Advance();
        return true;
    }
}
