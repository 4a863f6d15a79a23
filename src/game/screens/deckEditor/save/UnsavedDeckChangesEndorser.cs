using System.Collections;
using vantrel.decks.edit;
using vantrel.navigation;
using vrk.core.application;
using vrk.core.endorsement;

namespace vantrel.deckEditor.save;

/// <summary>
/// Nobody loses changes of a deck by leaving the screen, or by closing the window. Whoever saves one that can't be played reads why, also if it is as it was.
/// </summary>
public sealed class UnsavedDeckChangesEndorser : SceneChangeHandler, IEndorser<ExitApplicationRequest>
{
    StepTask IEndorser<ExitApplicationRequest>.Endorse(ExitApplicationRequest request) => StartTask(ask(request));

    protected override IEnumerator handle(SceneChangeRequest request) => ask(request);

    private static IEnumerator ask(Request request)
    {
        // A match may have begun the moment before. Then nobody is there to ask, and the deck is saved as it is.
        if (OpenDeck.Find() is { UnsavedChanges: true } or { SavesOnLeaving: true, IsLegal: false, IsBlank: false } && Finder.TryFind(out DeckEditScene? scene))
        {
            if (request is ExitApplicationRequest)
            {
                // Windows can be closed without being in sight, and would then seem not to close.
                Engine.Current.Host.Window.BringForward();
            }

            yield return new ValidateDeckBuilderExit(request, scene.Model);
        }
    }
}
