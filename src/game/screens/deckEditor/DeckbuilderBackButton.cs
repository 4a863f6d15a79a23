using vantrel.decks.edit;
using vantrel.input;

namespace vantrel.deckEditor;

/// <summary>Leads back from the screen on which decks are built. Players are asked first if there is something to lose.</summary>
public sealed class DeckbuilderBackButton : Component, IGoBackHandler
{
    public void GoBack() => DeckEditContext.Find()?.Complete(forceSkip: false);

    bool IGoBackHandler.TryGoBack()
    {
        GoBack();
        return true;
    }
}
