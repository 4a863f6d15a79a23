/*
 * Opens a choice in the Selection, and completes without waiting for the player's answer.
 */
using System.Collections;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection;

/// <summary>Asks the player.</summary>
public sealed class SelectionOffer(SelectionMessage message) : Command
{
    protected override IEnumerator execute()
    {
        var selection = Selection.Get();

        if (selection.CurrentOffer is not null)
        {
            Log.Warning("New SelectionMessage before SelectionFinished!");
            // BeginOffer throws while CurrentOffer is set; this closes the old root and clears it.
            selection.EndOffer();
        }

        selection.BeginOffer(message);
        yield break;
    }
}
