using System.Collections;
using vantrel.decks.edit;
using vantrel.prompts;
using vrk.core.endorsement;
using static vantrel.prompts.UnsavedDeckChangesPrompt;

namespace vantrel.deckEditor.save;

/// <summary>Asks players who leave what becomes of their changes, and saves them if they want that. Without that they stay.</summary>
public sealed class ValidateDeckBuilderExit(Request request, IDeckEditorModel model, DeckEditContext edit) : Command
{
    protected override IEnumerator execute()
    {
        var provider = Finder.FindOrThrow<EditDeckProvider>();
        var question = new UnsavedDeckChangesPrompt();
        yield return new DisplayVantrelPrompt(VantrelModalScope.Application, question);

        var givesUp = question.Result == SaveDeckButtonChoice.ExitWithoutSaving;
        provider.GivenUpFor = givesUp ? request : null;

        if (givesUp)
        {
            yield break;
        }

        if (question.Result != SaveDeckButtonChoice.SaveAndExit || edit.IsSaving)
        {
            request.Deny();
            yield break;
        }

        var save = new SaveDeck(model, edit);
        yield return save.WithBlockingInputContext();
        var warnings = new ShowDeckWarnings(model, save.Validation);
        yield return warnings;

        if (!save.Success || warnings.Cancelled)
        {
            request.Deny();
        }
    }
}
