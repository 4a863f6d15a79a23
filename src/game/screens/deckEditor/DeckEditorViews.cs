using vantrel.deckEditor.hand;
using vantrel.decks.edit.lists;
using vrk.engine.ui;

namespace vantrel.deckEditor;

/// <summary>
/// What stands beside the deck: the cards of which it is built, a first hand, or the whole deck as a wall of pictures. Two toggles lead
/// to the others, and back.
/// </summary>
public sealed class DeckEditorViews : Component
{
    [Authored]
    private Toggle hand = null!;

    [Authored]
    private Toggle whole = null!;

    [Authored]
    private SceneObject cards = null!;

    [Authored]
    private SceneObject handView = null!;

    [Authored]
    private SceneObject wholeView = null!;

    /// <summary>The deck's list, which the wall replaces.</summary>
    [Authored]
    private SceneObject list = null!;

    /// <summary>Stands there instead.</summary>
    [Authored]
    private SceneObject statistics = null!;

    [Authored]
    private SampleHandOnSelect firstHand = null!;

    private bool hadHand;

    /// <summary>The player has pressed one of the toggles.</summary>
    public void Event_Changed()
    {
        cards.SetActive(!hand.IsOn && !whole.IsOn);
        handView.SetActive(hand.IsOn);
        wholeView.SetActive(whole.IsOn);
        list.SetActive(!whole.IsOn);
        statistics.SetActive(whole.IsOn);
        Finder.FindOrThrow<DeckEditScene>().Model.Composition.GetOne<DeckAndSideboardCards>().Expanded = whole.IsOn;

        if (hadHand != hand.IsOn)
        {
            hadHand = hand.IsOn;
            Finder.FindOrThrow<SampleHandProvider>().Showing = false;

            if (hadHand)
            {
                firstHand.Event_SampleHand();
            }
        }
    }

    /// <summary>Leads back to the cards.</summary>
    /// <returns>Whether the player saw something else.</returns>
    public bool TryGoBack()
    {
        var isElsewhere = hand.IsOn || whole.IsOn;
        hand.IsOn = whole.IsOn = false;
        return isElsewhere;
    }
}
