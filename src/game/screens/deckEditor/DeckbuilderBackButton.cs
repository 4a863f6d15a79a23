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

    public void GoBack() => tryGoBack();

    bool IGoBackHandler.TryGoBack() => tryGoBack();

    /// <returns>False between two games of a match, which players don't leave this way.</returns>
    private bool tryGoBack()
    {
        if ((table.Exists() && table.TryGoBack()) || views.TryGoBack())
        {
            return true;
        }

        var deck = OpenDeck.Find();
        deck?.Leave(saves: false);
        return deck is not null;
    }
}
