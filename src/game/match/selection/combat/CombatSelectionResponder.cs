using vantrel.match.selection.nodes;
using vrk.core.match.selection;
using vrk.core.match.selection.answers;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.combat;

/// <summary>
/// Whoever takes back all that they have declared wants to do something else. The server asks them again. Whoever hasn't answered in time sees what they
/// have declared no longer.
/// </summary>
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

    protected override void OnStarted()
    {
        selection = Selection.Get();
        selection.SelectionEnded += hideUnanswered;
    }

    protected override void OnDestroyed()
    {
        if (selection.Exists())
        {
            selection.SelectionEnded -= hideUnanswered;
        }
    }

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

    /// <summary>The server tells again what stands of it. It takes back only what it has heard of, and on a slow line it hears of the rest later.</summary>
    private static void hideUnanswered(ISelectionRoot ended)
    {
        if (ended is MultipleSelectionWithTargetsNode { IsAnswered: false } fighters)
        {
            foreach (var fighter in fighters.CommitedSelections.Keys)
            {
                (fighters.PeekNode(fighter) as VantrelMultipleTargetInfoNode)?.Hide();
            }
        }
    }
}
