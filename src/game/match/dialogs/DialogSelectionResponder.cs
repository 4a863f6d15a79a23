using vantrel.match.selection;
using vantrel.match.selection.input;
using vantrel.match.state;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.dialogs;

/// <summary>
/// Has the dialog ask what the player can't answer on the board, as long as that is the open question. While the board shows the past, it
/// has nothing of the cards in question; they are asked about anew afterwards.
/// </summary>
public sealed class DialogSelectionResponder : Component
{
    private AnimationMatchData match = null!;
    private RevealDialogInstantiator revealInstantiator = null!;
    private ISelectionNode? cachedCurrentSelection;
    private ISelectionNode? reported;
    private ISelectionRoot? offer;

    protected override void OnStarted() => (match, revealInstantiator) = (AnimationMatchData.Find(), this.GetComponentOrThrow<RevealDialogInstantiator>());

    protected override void OnFrame()
    {
        var isPast = Finder.TryFind(out PlaymatInput? input) && !input.IsAllowed;
        var asked = Finder.TryFind(out Selection? selection) ? selection.CurrentOffer : null;
        var choice = match.Initialized && !isPast ? asked?.Current : null;
        var node = PromptUtil.IsForDialog(choice) ? choice : null;

        // Behind a pile nobody would see that they are asked, while their time runs. If that is over, there is nothing left to choose in it.
        if (asked != offer && ((offer = asked) is not null || revealInstantiator.ListIsQuestion))
        {
            revealInstantiator.CloseCardList();
        }

        if (choice is IRevealChoice && choice != reported)
        {
            reported = choice;
            Log.Error($"Nothing can be chosen from revealed cards that are only attributes. The current choice is {choice}.");
        }

        if (node == cachedCurrentSelection)
        {
            return;
        }

        if (cachedCurrentSelection is not null)
        {
            revealInstantiator.CloseDialog();
            match.Entities?.RemoveTemporaryEntities();
        }

        cachedCurrentSelection = node;

        if (node is not null)
        {
            revealInstantiator.Ask(node);
        }
    }
}
