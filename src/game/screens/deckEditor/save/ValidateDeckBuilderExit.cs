using System.Collections;
using vantrel.decks.edit;
using vantrel.decks.model;
using vantrel.prompts;
using vrk.core.endorsement;
using static vantrel.prompts.UnsavedDeckChangesPrompt;

namespace vantrel.deckEditor.save;

/// <summary>Asks players who leave what becomes of their changes, unless they have said so, and saves them if they want that. Without that they stay.</summary>
public sealed class ValidateDeckBuilderExit(Request request, IDeckEditorModel model) : Command
{
    /// <summary>In seconds. Nobody wants to look at a window for longer that they have closed.</summary>
    private const double longestSave = 5;

    protected override IEnumerator execute()
    {
        var deck = model.Composition.GetOne<OpenDeck>();

        if (deck.IsSaving)
        {
            // Whoever has just pressed "Save" needn't say so again as they close the game, unless the line takes too long for that.
            var end = Time.Unscaled + longestSave;
            yield return new While(() => deck.IsSaving && Time.Unscaled < end);

            if (!deck.IsSaving && !deck.UnsavedChanges)
            {
                yield break;
            }
        }

        var isLate = deck.IsSaving;

        if (!deck.SavesOnLeaving || isLate)
        {
            var question = new UnsavedDeckChangesPrompt();
            yield return new DisplayVantrelPrompt(VantrelModalScope.Application, question);

            if (question.Result == SaveDeckButtonChoice.ExitWithoutSaving)
            {
                deck.GiveUp(request);
                yield break;
            }

            if (question.Result != SaveDeckButtonChoice.SaveAndExit)
            {
                request.Deny();
                yield break;
            }

            if (isLate)
            {
                // It may be saved by now.
                yield return deck.UnsavedChanges ? new ValidateDeckBuilderExit(request, model) : null;
                yield break;
            }
        }

        var save = new SaveDeck(model);
        yield return save.WithBlockingInputContext();
        var warnings = new ShowDeckWarnings(model, save.Validation);
        yield return warnings;

        if (!save.Success || warnings.Cancelled)
        {
            request.Deny();
        }
        else if (deck.SavesOnLeaving && save.Validation.All(static result => result.Valid) && deck.Saved is { } saved)
        {
            Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>().Prefer(saved);
        }
    }
}
