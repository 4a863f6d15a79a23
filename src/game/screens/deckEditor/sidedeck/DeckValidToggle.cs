using vantrel.decks.edit;
using vantrel.decks.edit.lists;

namespace vantrel.deckEditor.sidedeck;

/// <summary>Shows whether the next game can be played with the deck as it is.</summary>
public sealed class DeckValidToggle : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private SceneObject valid = null!;

    [Authored]
    private SceneObject invalid = null!;

    protected override void dirtyUpdate()
    {
        valid.SetActive(Model!.GetOne<OpenDeck>().IsLegal);
        invalid.SetActive(!valid.ActiveSelf);
    }
}
