using vantrel.decks.edit.lists;

namespace vantrel.deckEditor.sidedeck;

/// <summary>Shows whether the next game can be played with the deck as it is.</summary>
public sealed class DeckValidToggle : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private SceneObject valid = null!;

    [Authored]
    private SceneObject invalid = null!;

    private DeckEditScene scene = null!;

    protected override void start() => scene = Finder.FindOrThrow<DeckEditScene>();

    protected override void dirtyUpdate()
    {
        var isValid = scene.Validator?.Validate(scene.Model.InProgressPiles) != false;
        valid.SetActive(isValid);
        invalid.SetActive(!isValid);
    }
}
