using vantrel.decks.model;
using vrk.core.archetypes;

namespace vantrel.deckEditor;

/// <summary>Marks the picture that the deck has at the moment.</summary>
public sealed class AutoSelectDeckImageIfAble : Subscriber<ArchetypeComponent>
{
    [Authored]
    private SceneObject mark = null!;

    protected override void modelChanged() =>
        mark.SetActive(Model is { } picture
            && Finder.FindOrThrow<DeckEditScene>().Model.GetCosmeticsArchetypeList(DeckConstants.DECK_BOX_PILE)?.Contains(picture.ArchetypeID) == true);
}
