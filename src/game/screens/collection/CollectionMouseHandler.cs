using vantrel.cards.zoom;
using vantrel.collection.zoom;
using vrk.core.archetypes;
using vrk.core.ui.lists;

namespace vantrel.collection;

/// <summary>What players can do with the cards of the grid beside it: a press enlarges one, and whoever rests on one is told about its words.</summary>
public sealed class CollectionMouseHandler : Component, IMozSource
{
    /// <summary>In seconds.</summary>
    private const float delay = 0.5f;

    [Authored("zoomController")]
    public ZoomedCardController ZoomController { get; private set; } = null!;

    private ScrollGrid grid = null!;

    public MozSource? CurrentMozSource =>
        !ZoomController.IsShowing && grid.Marked is var cell && cell.Exists() && cell.Data is ArchetypeComponent { Composition: { } card }
            ? new MozSource(card, (RectTransform)cell.transform, MOZType.HangersOnly, default, delay)
            : null;

    protected override void OnCreated()
    {
        grid = this.GetComponentOrThrow<ScrollGrid>();
        grid.OnChosen.AddListener(enlarge);
        ScreenZoom.BringAlong();
    }

    private void enlarge(object card) => ZoomController.SetCard(((ArchetypeComponent)card).Composition!);
}
