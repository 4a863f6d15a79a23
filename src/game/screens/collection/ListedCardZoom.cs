/*
 * Compares the marked cell's card with the last one in each late frame, starts the wait anew when
 * it differs, and then shows the zoom and keeps it at the cell.
 */
using vantrel.cards.zoom;
using vrk.core.data.composition;
using vrk.core.ui.lists;
using vrk.core.ui.space;

namespace vantrel.collection;

/// <summary>Explains the card of a list on which the player stays for a moment.</summary>
public sealed class ListedCardZoom : Component
{
    private const float activationDelaySeconds = 0.5f;

    [Authored]
    private ScrollGrid grid = null!;

    [Authored]
    private CardZoom zoom = null!;

    private DataComposition? source;
    private float waited;

    protected override void OnLateFrame()
    {
        var cell = grid.Marked;
        var marked = cell.Exists() ? (cell.Data as CardEntry)?.Card.Composition : null;

        if (marked != source)
        {
            zoom.Hide();
            (source, waited) = (marked, 0);
        }

        // Without a card the time isn't added, as the first test already decides.
        if (source is null || (waited += Time.UnscaledDelta) < activationDelaySeconds)
        {
            return;
        }

        if (zoom.Card is null)
        {
            zoom.Show(source, isLarge: false, isExplained: true);
        }

        // The cell exists here, since a source only comes from one. Placing it in each frame lets
        // the zoom follow a list that scrolls.
        var place = (RectTransform)cell!.transform;
        zoom.Place(RayUtil.GetLargestVisibleScreenRect(place, RectTransformBounds.CalculateBounds(place), out _), Vector2.UnitX);
    }

    protected override void OnDisabled()
    {
        zoom.Hide();
        // Makes the same card wait again after the component is enabled.
        source = null;
    }
}
