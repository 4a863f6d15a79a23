using vantrel.cards.zoom;
using vantrel.decks.edit;
using vrk.core.archetypes;

namespace vantrel.collection;

/// <summary>A card that the player has looked at more closely is no longer new to them. It belongs to the controller that shows such cards.</summary>
public sealed class ReportMozForLocalCollectionView : Component
{
    private VantrelMozContentController zoom = null!;

    protected override void OnCreated()
    {
        zoom = this.GetComponentOrThrow<VantrelMozContentController>();
        zoom.OnMozStarted.AddListener(markAsSeen);
    }

    protected override void OnDestroyed()
    {
        if (zoom.Exists())
        {
            zoom.OnMozStarted.RemoveListener(markAsSeen);
        }
    }

    private void markAsSeen(DataComposition card)
    {
        if (card.TryGetOne<ArchetypeComponent>() is { } archetype
            && Finder.TryFind(out ICollectionViewModelProvider? view)
            && Finder.TryFind(out LocalCollectionViewProvider? marks))
        {
            marks.MarkArchetypeAsSeen(view.GetCollectionViewModel().CollectionViewName, archetype.ArchetypeID);
        }
    }
}
