using System.Collections;
using vantrel.match.messages;
using vrk.core.commands;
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

        while (selection.CurrentOffer is not MultipleSelectionWithTargetsNode)
        {
            yield return null;
        }

        if (choose(selection, message.Fighter!))
        {
            choose(selection, message.Opponent!);
        }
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
