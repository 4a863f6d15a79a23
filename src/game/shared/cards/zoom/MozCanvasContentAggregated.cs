using vrk.core.input.presses;
using vrk.core.ui.space;
using vrk.core.zoom;
using vrk.engine.drawing;

namespace vantrel.cards.zoom;

/// <summary>A large card and the panels that explain it, beside, above or over what shows it small. They fade in as soon as they have their places.</summary>
public sealed class MozCanvasContentAggregated : Component, IMozContent
{
    /// <summary>Between the source, the large card, the panels and the edges of the screen.</summary>
    private const float gap = 24;

    private const float fadeTime = 0.12f;

    /// <summary>Has all of it, on a canvas.</summary>
    [Authored]
    private Group rig = null!;

    [Authored]
    private VantrelMozContent card = null!;

    [Authored]
    private VantrelMozHangersContent hangers = null!;

    /// <summary>Where nothing covers or cuts off the screen; null if it can be seen whole.</summary>
    [Authored]
    private MonoScreenBorders? borders;

    public DataComposition? TargetData { get; private set; }

    public void Activate(DataComposition target) => Activate(target, MOZType.Copy);

    /// <param name="target">What the player looks at.</param>
    /// <param name="type">Leaves out one of both.</param>
    public void Activate(DataComposition target, MOZType type)
    {
        TargetData = target;
        rig.Opacity = 0;
        rig.SetActive(true);
        activate(card, type != MOZType.HangersOnly);
        activate(hangers, type != MOZType.NoHangers);
    }

    public void Deactivate()
    {
        TargetData = null;
        card.Deactivate();
        hangers.Deactivate();
        rig.SetActive(false);
    }

    /// <summary>Puts all of it so that it stays on the screen. Call it in each frame.</summary>
    public void Place(in MozSource source)
    {
        // Until the panels are as large as their words, nothing has its place.
        rig.Opacity = hangers.IsNew && rig.Opacity == 0 ? 0 : MathF.Min(1, rig.Opacity + (Time.UnscaledDelta / fadeTime));

        var canvas = rig.Object.GetComponentInParents<Canvas>()!;
        var room = roomOn(canvas);
        var from = MozUtil.ScreenRectToCanvasRect(source.Rect, canvas);
        var (large, panels) = (card.Size, hangers.Size);
        var hasBoth = large.X > 0 && panels.X > 0;
        var width = large.X + (hasBoth ? gap : 0) + panels.X;

        // What stands over the source would lie under the finger that asks for it.
        var isBeside = source.Position == MOZPosition.PreferRight || large.X == 0 || (source.Position == MOZPosition.PreferCenter && isTouched());

        // Towards the middle, where there is more room.
        var side = from.Center.X < -1 ? 1 : -1;

        // The edge from which all of it runs to that side.
        var aside = (from.Width / 2) + gap;
        var start = from.Center.X + (side * (isBeside ? aside : -large.X / 2));

        // How far there is room on that side and on the other.
        var (reach, back) = side > 0 ? (room.XMax, -room.XMin) : (-room.XMin, room.XMax);

        // In narrow windows both together would cover the source: the panels go to its other side.
        var isApart = isBeside && hasBoth && width > reach - (side * start) && panels.X <= back - aside + (side * from.Center.X);
        width = isApart ? large.X : width;
        start = side * MathF.Max(MathF.Min(side * start, reach - width), -back);
        var middle = source.Position == MOZPosition.PreferAbove ? from.YMax + gap + (large.Y / 2) : from.Center.Y;

        // What stands above the card belongs on the screen as well.
        var above = hangers.TopSize.Y > 0 ? hangers.TopSize.Y + (gap / 2) : 0;
        middle = CameraUtil.positionWithinBounds(middle + (above / 2), large.Y + above, room.YMin, room.YMax) - (above / 2);
        card.Transform.LocalPosition = new Vector3(start + (side * large.X / 2), middle, 0);

        var (way, first) = isApart ? (-side, from.Center.X - (side * aside)) : (side, start + (side * (width - panels.X)));
        var top = MathF.Min(MathF.Max(large.Y > 0 ? middle + (large.Y / 2) : from.YMax, room.YMin + panels.Y), room.YMax);
        hangers.Place(new Vector2(MathF.Min(first, first + (way * panels.X)), top), way > 0);
        hangers.PlaceTop(new Vector2(card.Transform.LocalPosition.X, middle + (large.Y / 2) + (gap / 2)));
    }

    private static bool isTouched() => Finder.TryFind(out InputManager? input) && input is { Cursor: null, Presses.Count: > 0 };

    private Rect roomOn(Canvas canvas)
    {
        var half = (((RectTransform)canvas.Transform).Size / 2) - new Vector2(gap);
        return borders.Exists() ? MozUtil.ScreenRectToCanvasRect(borders.Rect, canvas) : new Rect(-half, 2 * half);
    }

    private void activate(IMozContent part, bool isWanted)
    {
        if (isWanted)
        {
            part.Activate(TargetData!);
        }
        else
        {
            part.Deactivate();
        }
    }
}
