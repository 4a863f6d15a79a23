using vantrel.decks.edit;
using vantrel.decks.edit.lists;

namespace vantrel.deckEditor.sidedeck;

/// <summary>Shows whether the next game can be played with the deck as it is.</summary>
public sealed class DeckValidToggle : VersionedSubscriber<DeckAndSideboardCards>
{
    /// <summary>None where a deck that can be played needs no word.</summary>
    [Authored]
    private SceneObject? valid;

    [Authored]
    private SceneObject invalid = null!;

    protected override void dirtyUpdate()
    {
        var isLegal = Model!.GetOne<OpenDeck>().IsLegal;
        invalid.SetActive(!isLegal);

        if (valid.Exists())
        {
            valid.SetActive(isLegal);
        }
    }
}
