/*
 * Fills the grid on start with the deck pictures of which the collection holds at least one, and
 * hands the one that is chosen to the scene's model as the deck's avatar. The deck's colours are
 * read only then.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.ui.lists;

namespace vantrel.deckEditor;

/// <summary>Lists the pictures that the player can give a deck. Those in its colours come first.</summary>
public sealed class DeckPictures : Component
{
    [Authored]
    private ScrollGrid grid = null!;

    private DeckEditScene scene = null!;

    public void Choose(object picture) => scene.Model.SelectAvatar(((DataComposition)picture).GetOne<ArchetypeComponent>().ArchetypeID, isInitialLoad: false);

    protected override void OnStarted()
    {
        scene = Finder.FindOrThrow<DeckEditScene>();
        var (collection, colors) = (Collection.Find(), scene.Model.Composition.GetOne<DeckAndSideboardCards>().GetAllColors().ToArray());
        // True sorts before false, and the sort is stable, so both groups keep their order. For a
        // deck of Fire and Time, a Fire picture comes before one of Fire and Primal, and before a
        // colourless one.
        var pictures = new VersionedList<DataComposition>(Archetypes.Find()
            .GetArchetypesWithMatchingAttribute(VantrelAttributes.CardType, CardTypes.DeckImage)
            .Where(picture => collection.GetTotalCount(picture.ArchetypeID) > 0)
            .OrderByDescending(picture => picture.GetOne<ColorsData>() is { IsColorless: false } own && own.IsSubsetOf(colors))
            .Select(static picture => picture.Composition!));
        grid.Model = pictures;

        // Only the pile's first entry counts; if the list lacks it, the grid isn't moved.
        if (scene.Model.GetCosmeticsArchetypeList(DeckConstants.DECK_BOX_PILE) is [var mine, ..]
            && pictures.FirstOrDefault(picture => picture.GetOne<ArchetypeComponent>().ArchetypeID.Equals(mine)) is { } own)
        {
            grid.BeginAt(own);
        }
    }
}
