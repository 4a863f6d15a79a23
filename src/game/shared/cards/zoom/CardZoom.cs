using vantrel.cards.data;
using vantrel.cards.panels;
using vrk.core.data.composition;
using vrk.core.ui.space;
using vrk.core.zoom;
using vrk.engine.drawing;

namespace vantrel.cards.zoom;

/// <summary>Shows a card large, panels that explain it, or both beside whatever shows it small. Pointers pass through.</summary>
public sealed class CardZoom : Component
{
    /// <summary>Between the source, the large card, the panels and the edges of the screen.</summary>
    private const float gap = 24;

    private const float fadeTime = 0.12f;

    /// <summary>All that shows. It lies on a canvas.</summary>
    [Authored]
    private Group rig = null!;

    [Authored]
    private SubscriptionProvider card = null!;

    /// <summary>As large as the card is there.</summary>
    [Authored]
    private RectTransform cardPlace = null!;

    [Authored]
    private HangerManager hangers = null!;

    /// <summary>Null while nothing shows.</summary>
    public DataComposition? Card { get; private set; }

    /// <param name="shown">The card, or a player, of whom there are only panels.</param>
    /// <param name="isLarge">Whether the card itself shows.</param>
    /// <param name="isExplained">Whether there are panels.</param>
    public void Show(DataComposition shown, bool isLarge, bool isExplained)
    {
        Card = shown;
        cardPlace.SetActive(isLarge && shown.Has<CardTypeData>());
        rig.Opacity = 0;
        rig.SetActive(true);

        if (cardPlace.Object.ActiveSelf)
        {
            card.Data = shown;
        }

        hangers.Reset(isExplained ? shown : null);
    }

    /// <summary>Makes the panels anew, after something has happened to the card.</summary>
    public void Explain() => hangers.Reset(hangers.MozTarget);

    public void Hide()
    {
        if (Card is not null)
        {
            Card = null;
            rig.SetActive(false);
            hangers.Reset(null);
        }
    }

    /// <summary>Follows what shows the card small. Call it in each frame. All stays on the screen, on the other side if there is more room.</summary>
    /// <param name="source">Where that is.</param>
    /// <param name="direction">Where the large card goes: to the right or left of it, above it, or over it if this is zero.</param>
    public void Place(ScreenRect source, Vector2 direction)
    {
        rig.Opacity = MathF.Min(1, rig.Opacity + (Time.UnscaledDelta / fadeTime));
        var canvas = rig.Object.GetComponentInParents<Canvas>()!;
        var screen = ((RectTransform)canvas.Transform).Size / 2;
        var from = MozUtil.ScreenRectToCanvasRect(source, canvas);
        var large = cardPlace.Object.ActiveSelf ? cardPlace.Size : default;
        var panels = hangers.Size;
        var width = large.X + (large.X > 0 && panels.X > 0 ? gap : 0) + panels.X;
        var isBeside = direction.X != 0;
        var side = isBeside ? MathF.Sign(direction.X) : from.Center.X < 0 ? 1 : -1;

        if (isBeside && roomOn(side) < width && roomOn(-side) >= width)
        {
            side = -side;
        }

        // The edge from which all of it runs to that side.
        var start = isBeside ? from.Center.X + (side * ((from.Width / 2) + gap)) : from.Center.X - (side * large.X / 2);
        start = side * MathF.Max(MathF.Min(side * start, screen.X - gap - width), gap - screen.X);
        var middle = direction.Y > 0 ? from.YMax + gap + (large.Y / 2) : from.Center.Y;
        var most = MathF.Max(0, screen.Y - gap - (large.Y / 2));
        middle = Math.Clamp(middle, -most, most);
        cardPlace.LocalPosition = new Vector3(start + (side * large.X / 2), middle, 0);

        var first = start + (side * (width - panels.X));
        var top = Math.Clamp(large.Y > 0 ? middle + (large.Y / 2) : from.YMax, MathF.Min(0, panels.Y + gap - screen.Y), screen.Y - gap);
        hangers.Transform.LocalPosition = new Vector3(MathF.Min(first, first + (side * panels.X)), top, 0);

        float roomOn(int where) => (where > 0 ? screen.X - from.XMax : from.X + screen.X) - (2 * gap);
    }
}
