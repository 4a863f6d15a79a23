using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// Draws trees of flat pieces in their order. Places are worked out on the way down instead of being read from the
/// transforms, so that moving a still does not touch what it holds.
/// </summary>
internal static class TreePainter
{
    /// <summary>What was marked for destruction is not drawn any more.</summary>
    public static bool IsShown(Transform node) => node.Object is { ActiveInHierarchy: true, MarkedForDestruction: false };

    /// <summary>Draws a canvas with its tree, a still, or a piece that stands by itself in the world.</summary>
    public static void PaintRoot(Painter painter, Drawn piece, in Matrix4 toPixels)
    {
        if (!IsShown(piece.Transform) || isTurnedAway(piece.Transform, toPixels))
        {
            return;
        }

        markShown(piece.Transform.Parent);

        if (piece is Visual visual and not Still)
        {
            piece.Transform.Shown = true;
            painter.Opacity = opacityOf(piece.Transform);
            painter.Paint(visual, toPixels * piece.Transform.LocalToWorld);
        }
        else
        {
            var parent = piece.Transform.Parent;
            painter.Opacity = opacityOf(parent);
            var waiting = painter.OnTop.Count;
            paint(painter, piece.Transform, parent is null ? toPixels : toPixels * parent.LocalToWorld);
            paintOnTop(painter, waiting);
        }

        painter.Opacity = 1;
    }

    /// <summary>Draws what a still holds: the pieces of its own object and all below.</summary>
    public static void PaintContents(Painter painter, Still still, in Matrix4 toPixels)
    {
        var waiting = painter.OnTop.Count;
        paintPieces(painter, still.Transform, still.Object.Look, toPixels);
        paintChildren(painter, still.Transform, toPixels);
        paintOnTop(painter, waiting);
    }

    /// <summary>Draws what waited for the rest of a canvas or still to be done.</summary>
    /// <param name="painter">Knows what waits.</param>
    /// <param name="first">What stands before it waits for something else.</param>
    private static void paintOnTop(Painter painter, int first)
    {
        var (isOnTop, opacity) = (painter.IsOnTop, painter.Opacity);
        painter.IsOnTop = true;

        for (var i = first; i < painter.OnTop.Count; i++)
        {
            var (node, parentToPixels, itsOpacity) = painter.OnTop[i];
            painter.Opacity = itsOpacity;
            paint(painter, node, parentToPixels);
        }

        (painter.IsOnTop, painter.Opacity) = (isOnTop, opacity);
        painter.OnTop.RemoveRange(first, painter.OnTop.Count - first);
    }

    /// <returns>Whether there is anything to see in this tree, so that its movements matter.</returns>
    private static bool paint(Painter painter, Transform node, in Matrix4 parentToPixels)
    {
        var owner = node.Object;

        if (!owner.ActiveInHierarchy || owner.Life != Life.Alive)
        {
            return false;
        }

        var look = owner.Look;

        if (look is null)
        {
            return node.Shown = paintChildren(painter, node, parentToPixels * node.LocalMatrix);
        }

        if (look.IsHidden)
        {
            return node.Shown = false;
        }

        if (look.IsOnTop && !painter.IsOnTop)
        {
            painter.OnTop.Add((node, parentToPixels, painter.Opacity));
            return node.Shown = true;
        }

        var outerOpacity = painter.Opacity;
        painter.Opacity *= look.Group?.Opacity ?? 1;

        if (painter.Opacity > 0)
        {
            paintSeen(painter, node, look, parentToPixels * node.LocalMatrix);
        }

        painter.Opacity = outerOpacity;
        return node.Shown = true;
    }

    private static void paintSeen(Painter painter, Transform node, Look look, in Matrix4 toPixels)
    {
        if (look.IsFrontOnly && isSeenFromBehind(toPixels))
        {
            return;
        }

        if (look.Still is { } still)
        {
            still.Paint(painter, toPixels);
            return;
        }

        var saved = look.Clip is { } clip ? clipTo(painter, clip, toPixels) : 0;
        paintPieces(painter, node, look, toPixels);
        paintChildren(painter, node, toPixels);

        if (saved != 0)
        {
            painter.Canvas.RestoreToCount(saved);
        }
    }

    private static void paintPieces(Painter painter, Transform node, Look? look, in Matrix4 toPixels)
    {
        if (look is not null)
        {
            foreach (var visual in look.Visuals)
            {
                if (visual.Life == Life.Alive)
                {
                    painter.Paint(visual, toPixels);
                }
            }
        }
    }

    private static bool paintChildren(Painter painter, Transform node, in Matrix4 toPixels)
    {
        var shown = false;

        foreach (var child in node.ChildList)
        {
            shown |= paint(painter, child, toPixels);
        }

        return shown;
    }

    private static int clipTo(Painter painter, Clip clip, in Matrix4 toPixels)
    {
        var saved = painter.Canvas.Save();
        var area = (clip.Transform as RectTransform)?.Rect ?? default;
        painter.Place(toPixels, area);
        var bounds = new SKRect(0, 0, area.Width, area.Height);

        if (clip.Radius > 0)
        {
            using var round = new SKRoundRect(bounds, clip.Radius);
            painter.Canvas.ClipRoundRect(round, antialias: true);
        }
        else
        {
            painter.Canvas.ClipRect(bounds, antialias: true);
        }

        return saved;
    }

    /// <summary>Whether this or anything above is to be seen from the front only, but isn't.</summary>
    private static bool isTurnedAway(Transform? node, in Matrix4 worldToPixels)
    {
        for (; node is not null; node = node.Parent)
        {
            if (node.Object.Look is { IsFrontOnly: true } && isSeenFromBehind(worldToPixels * node.LocalToWorld))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whether x, y and the line of sight turn the other way round than from the front. Rows of pixels run downwards.</summary>
    private static bool isSeenFromBehind(in Matrix4 m) =>
        (m[0, 0] * ((m[1, 1] * m[3, 3]) - (m[1, 3] * m[3, 1])))
        - (m[0, 1] * ((m[1, 0] * m[3, 3]) - (m[1, 3] * m[3, 0])))
        + (m[0, 3] * ((m[1, 0] * m[3, 1]) - (m[1, 1] * m[3, 0]))) > 0;

    /// <summary>What the groups from here up leave of it.</summary>
    private static float opacityOf(Transform? node)
    {
        var opacity = 1f;

        for (; node is not null; node = node.Parent)
        {
            opacity *= node.Object.Look?.Group?.Opacity ?? 1;
        }

        return opacity;
    }

    private static void markShown(Transform? node)
    {
        for (; node is not null; node = node.Parent)
        {
            node.Shown = true;
        }
    }
}
