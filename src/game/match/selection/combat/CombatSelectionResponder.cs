using vrk.core.match.selection;
using vrk.core.match.selection.answers;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.combat;

/// <summary>Whoever takes back all that they have declared wants to do something else. The server asks them again.</summary>
public sealed class CombatSelectionResponder : Component
{
    private Selection selection = null!;
    private MultipleSelectionWithTargetsNode? watched;
    private bool hasDeclared;

    /// <summary>Nobody fights after all. The server asks anew what the player wants to do.</summary>
    internal static void Backtrack(Selection selection)
    {
        var game = selection.OfferMessage!.GameID;
        selection.EndOffer();
        SessionProvider.Find().Write(Outgoing.BacktrackCombatSelection(game));
    }

    protected override void OnStarted() => selection = Selection.Get();

    protected override void OnLateFrame()
    {
        if (selection.CurrentOffer != watched)
        {
            (watched, hasDeclared) = (selection.CurrentOffer as MultipleSelectionWithTargetsNode, false);
        }

        if (watched is null)
        {
            return;
        }

        if (watched.PreviousSelections.Count > 0)
        {
            hasDeclared = true;
        }
        else if (hasDeclared)
        {
            Backtrack(selection);
        }
    }
}
