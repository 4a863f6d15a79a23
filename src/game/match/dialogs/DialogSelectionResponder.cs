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

    protected override void OnStarted() => (match, revealInstantiator) = (AnimationMatchData.Find(), this.GetComponentOrThrow<RevealDialogInstantiator>());

    protected override void OnFrame()
    {
        var isPast = Finder.TryFind(out PlaymatInput? input) && !input.IsAllowed;
        var choice = Finder.TryFind(out Selection? selection) && match.Initialized && !isPast ? selection.CurrentChoice : null;
        var node = PromptUtil.IsForDialog(choice) ? choice : null;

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
