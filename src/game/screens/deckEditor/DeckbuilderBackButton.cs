using vantrel.decks.edit;
using vantrel.input;
using vantrel.looks.customizer;

namespace vantrel.deckEditor;

/// <summary>
/// Leads back to the cards, and from there back from the screen on which decks are built. Players are asked first if there is something to lose.
/// </summary>
public sealed class DeckbuilderBackButton : Component, IGoBackHandler
{
    [Authored]
    private DeckEditorViews views = null!;

    /// <summary>That of the deck's own table, which may lie over all this.</summary>
    [Authored]
    private LeaveTable? table;

    public void GoBack()
    {
        if (table.Exists() && table.TryGoBack())
        {
            return;
        }

        if (!views.TryGoBack())
        {
            OpenDeck.Find()?.Leave(saves: false);
        }
    }

    bool IGoBackHandler.TryGoBack()
    {
        GoBack();
        return true;
    }
}
