using System.Collections;
using vantrel.decks.edit;
using vantrel.navigation;
using vrk.core.application;
using vrk.core.endorsement;

namespace vantrel.deckEditor.save;

/// <summary>Nobody loses changes of a deck by leaving the screen, or by closing the window.</summary>
public sealed class UnsavedDeckChangesEndorser : SceneChangeHandler, IEndorser<ExitApplicationRequest>
{
    StepTask IEndorser<ExitApplicationRequest>.Endorse(ExitApplicationRequest request) => StartTask(ask(request));

    protected override IEnumerator handle(SceneChangeRequest request) => ask(request);

    private static IEnumerator ask(Request request)
    {
        if (Finder.FindOrThrow<EditDeckProvider>().UnsavedChanges && DeckEditContext.Find() is { } edit)
        {
            yield return new ValidateDeckBuilderExit(request, Finder.FindOrThrow<DeckEditScene>().Model, edit);
        }
    }
}
