/*
 * Remembers how the list was placed when this was constructed. Each Fit starts again from that, so
 * an earlier shrinking or flip doesn't add up. The height is settled first, because the choice of
 * side depends on it.
 */
using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>The place of a list that opens: it is as high as its rows need, and goes upwards where there is no room below.</summary>
internal sealed class ListPlace(RectTransform list)
{
    private readonly (Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Size, Vector2 Position) made =
        (list.AnchorMin, list.AnchorMax, list.Pivot, list.SizeDelta, list.AnchoredPosition);

    private readonly float most = list.Size.Y;

    public void Fit()
    {
        list.Place(made.AnchorMin, made.AnchorMax, made.Pivot, made.Size, made.Position);
        // The sizes read below are only right once the layout has caught up with the restored
        // place.
        list.Object.Game.Layout.Update();
        var area = list.Object.GetComponentInChildren<ScrollArea>();

        if (area.Exists() && area.Content.Exists() && area.Viewport.Exists())
        {
            // What surrounds the viewport is kept: rows of 90 in a list of 200 with a viewport of
            // 190 need 100.
            var needed = area.Content.Size.Y + list.Size.Y - area.Viewport.Size.Y;
            list.SetSize(list.Size with { Y = MathF.Min(most, needed) });
        }

        if (isCutOffBelow())
        {
            // Mirrored vertically within the parent: anchors at 0, pivot 1 and position −2 become
            // anchors at 1, pivot 0 and position 2.
            list.Place(
                made.AnchorMin with { Y = 1 - made.AnchorMax.Y },
                made.AnchorMax with { Y = 1 - made.AnchorMin.Y },
                made.Pivot with { Y = 1 - made.Pivot.Y },
                list.SizeDelta,
                made.Position with { Y = -made.Position.Y });
        }
    }

    private bool isCutOffBelow()
    {
        var canvas = list.Object.GetComponentInParents<Canvas>();

        if (!canvas.Exists() || canvas.Transform is not RectTransform screen)
        {
            return false;
        }

        var low = screen.InverseTransformPoint(list.TransformPoint(new Vector3(list.Rect.Min, 0))).Y;
        var above = screen.InverseTransformPoint(list.Parent!.TransformPoint(new Vector3(((RectTransform)list.Parent).Rect.Max, 0))).Y;
        // Where it fits on neither side, it stays below.
        return low < screen.Rect.YMin && above + list.Size.Y <= screen.Rect.YMax;
    }
}
