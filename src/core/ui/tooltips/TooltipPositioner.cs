/*
 * Turns the source and the area into rectangles on the canvas, picks a side with choosePlace,
 * shifts the result into the area with moveInto, and writes the outcome to the tooltip. Padding,
 * Horizontal and Vertical are read during Position, so they must be set before it is called.
 */
using vrk.core.ui.layout;
using vrk.core.ui.space;
using vrk.engine.drawing;

namespace vrk.core.ui.tooltips;

/// <summary>Lays a tooltip beside its source, and never beyond the edges of its area.</summary>
/// <param name="parent">The area, which holds the tooltips.</param>
public sealed class TooltipPositioner(RectTransformBounds parent)
{
    public enum HorizontalBehaviour
    {
        PreferRight = 0,
        PreferLeft = 1,
    }

    public enum VerticalBehaviour
    {
        Center = 0,
        AlignTopEdges = 1,
        AlignBottomEdges = 2,
    }

    /// <summary>Between the source and the tooltip, in units of the canvas.</summary>
    public int Padding { get; set; }

    public HorizontalBehaviour Horizontal { get; set; }

    public VerticalBehaviour Vertical { get; set; }

    /// <summary>A missing source changes nothing.</summary>
    public void Position(ITooltipSource? source, RectTransform tooltip)
    {
        if (!source.Exists())
        {
            return;
        }

        var canvas = parent.Object.GetComponentInParents<Canvas>()!;
        var thing = RectUtil.GetCanvasRect(source.Bounds, canvas);
        var area = RectUtil.GetCanvasRect(parent, canvas);
        var (rect, pivot) = choosePlace(source, thing, area, tooltip.Size);
        // This applies to an anchor override too, so near an edge the tooltip may be pushed over
        // its source.
        rect = moveInto(area, rect);
        // The anchors lie at the parent's middle, which is why area.Center is subtracted from the
        // position below.
        tooltip.AnchorMin = tooltip.AnchorMax = new Vector2(0.5f);
        tooltip.Pivot = pivot;
        // Gives the pivot's place, not the corner's: a corner at (100, 50), size (200, 80), pivot
        // (0, 0.5) and area centre (60, 40) give (40, 50).
        tooltip.AnchoredPosition = rect.Min + (rect.Size * pivot) - area.Center;
    }

    /// <summary>
    /// Only the width counts: beside its source, a tooltip can be moved up or down without covering
    /// it. Touching the edge still fits.
    /// </summary>
    private static bool fitsAcross(Rect area, Rect rect) => rect.XMin >= area.XMin && rect.XMax <= area.XMax;

    /// <summary>What is larger than the area begins at its lower left corner.</summary>
    private static Rect moveInto(Rect area, Rect rect) =>
        new(Vector2.Max(area.Min, Vector2.Min(rect.Min, area.Max - rect.Size)), rect.Size);

    private (Rect Rect, Vector2 Pivot) choosePlace(ITooltipSource source, Rect thing, Rect area, Vector2 size)
    {
        // An override skips the tests for room, and with them the fallback.
        if (source.gameObject.TryGetComponent<ITooltipAnchorOverride>(out var wanted))
        {
            return placeAt(wanted.Anchor, thing, size);
        }

        var (preferred, fallback) = anchors();
        var place = placeAt(preferred, thing, size);

        if (!fitsAcross(area, place.Rect))
        {
            place = placeAt(fallback, thing, size);
        }

        if (!fitsAcross(area, place.Rect))
        {
            // The thing is as wide as the screen: only above or below does the tooltip not cover it.
            place = placeAt(RectAlignmentAnchor.Anchor.TopCenter, thing, size);
            // Only the top edge is tested. Below is the last resort, and moveInto corrects what
            // sticks out there.
            place = place.Rect.YMax <= area.YMax ? place : placeAt(RectAlignmentAnchor.Anchor.BottomCenter, thing, size);
        }

        return place;
    }

    private (Rect Rect, Vector2 Pivot) placeAt(RectAlignmentAnchor.Anchor anchor, Rect thing, Vector2 size)
    {
        var half = thing.Size / 2;
        var pivot = RectAlignmentAnchor.GetPrimaryAlignPivot(anchor) + RectAlignmentAnchor.GetSecondaryAlignPivot(anchor);
        // Padding is added along the primary direction only, so aligned edges stay level with the
        // source. For a source 100 wide, padding 10 and a primary vector of (1, 0), the first term
        // moves the point 60 to the right of the centre.
        var point = thing.Center
            + ((half + new Vector2(Padding)) * RectAlignmentAnchor.GetPrimaryAlignVector(anchor))
            + (half * RectAlignmentAnchor.GetSecondaryAlignVector(anchor));
        // Puts the tooltip's pivot on the point: point (110, 50), size (200, 80) and pivot (0,
        // 0.5) give a lower left corner of (110, 10).
        return (new Rect(point - (size * pivot), size), pivot);
    }

    private (RectAlignmentAnchor.Anchor Preferred, RectAlignmentAnchor.Anchor Fallback) anchors()
    {
        var (right, left) = Vertical switch
        {
            VerticalBehaviour.AlignTopEdges => (RectAlignmentAnchor.Anchor.RightAlignTopEdges, RectAlignmentAnchor.Anchor.LeftAlignTopEdges),
            VerticalBehaviour.AlignBottomEdges => (RectAlignmentAnchor.Anchor.RightAlignBottomEdges, RectAlignmentAnchor.Anchor.LeftAlignBottomEdges),
            _ => (RectAlignmentAnchor.Anchor.RightCenter, RectAlignmentAnchor.Anchor.LeftCenter),
        };
        // The fallback is the opposite side with the same vertical alignment.
        return Horizontal == HorizontalBehaviour.PreferRight ? (right, left) : (left, right);
    }
}
