using vantrel.cards.data;
using vantrel.cards.panels;
using vrk.core.match;
using vrk.core.zoom;
using vrk.engine.drawing;

namespace vantrel.cards.zoom;

/// <summary>
/// Shows more of the card that the player looks at: the card itself large, panels that explain it, or both, beside whatever shows it
/// small. Pointers pass through.
/// </summary>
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

    private float delay;
    private ulong explainedVersion;

    /// <summary>More of a card begins to show.</summary>
    [Authored]
    public SceneEvent<DataComposition> OnMozStarted { get; } = new();

    /// <summary>It no longer does.</summary>
    [Authored]
    public SceneEvent<DataComposition> OnMozEnded { get; } = new();

    /// <summary>What the player looks at, before more of it shows too.</summary>
    public DataComposition? Source { get; private set; }

    /// <summary>What is shown of it; null while that is nothing.</summary>
    public DataComposition? Card { get; private set; }

    /// <summary>Call it once per frame with what the player looks at.</summary>
    public void Follow(MozSource? looked)
    {
        if (looked?.Card != Source)
        {
            hide();
            (Source, delay) = (looked?.Card, looked?.Delay ?? 0);
        }
        else
        {
            delay -= Time.Delta;
        }

        if (looked is not { } source || source.Type == MOZType.None)
        {
            hide();
        }
        else if (delay <= 0 || MozPointer.IsAsked)
        {
            show(source);
        }
    }

    protected override void OnDisabled() => Follow(null);

    /// <summary>Of all that panels follow from.</summary>
    private static ulong versionOf(DataComposition card) =>
        (card.TryGetOne<EntityComponent>()?.Version ?? 0) + (card.TryGetOne<CardStatusData>()?.Version ?? 0) + (card.TryGetOne<CardTextLookup>()?.Version ?? 0);

    private void show(in MozSource source)
    {
        var version = versionOf(source.Card);

        if (Card is null)
        {
            Card = copyOf(source.Card);
            cardPlace.SetActive(source.Type != MOZType.HangersOnly && Card.Has<CardTypeData>());
            rig.Opacity = 0;
            rig.SetActive(true);

            if (cardPlace.Object.ActiveSelf)
            {
                card.Data = Card;
            }

            hangers.Reset(source.Type == MOZType.NoHangers ? null : Card);
            OnMozStarted.Invoke(source.Card);
        }
        else if (version != explainedVersion)
        {
            hangers.Reset(hangers.MozTarget);
        }

        explainedVersion = version;

        // Until the panels are as large as their words, nothing has its place.
        rig.Opacity = hangers.IsNew && rig.Opacity == 0 ? 0 : MathF.Min(1, rig.Opacity + (Time.UnscaledDelta / fadeTime));
        place(source);
    }

    /// <summary>It costs what is printed on it: what it costs at the moment shows on the small card.</summary>
    private static DataComposition copyOf(DataComposition shown)
    {
        if (shown.TryGetOne<CardCostData>() is not { StrippedPips: true })
        {
            return shown.ShallowClone();
        }

        var copy = shown.Clone();
        copy.GetOne<CardCostData>().ResetManaCostFromArchetype();
        return copy;
    }

    private void hide()
    {
        if (Card is not null)
        {
            Card = null;
            rig.SetActive(false);
            hangers.Reset(null);
            OnMozEnded.Invoke(Source!);
        }
    }

    /// <summary>Puts all of it beside, above or over the source, so that it stays on the screen.</summary>
    private void place(in MozSource source)
    {
        var canvas = rig.Object.GetComponentInParents<Canvas>()!;
        var screen = ((RectTransform)canvas.Transform).Size / 2;
        var from = MozUtil.ScreenRectToCanvasRect(source.Rect, canvas);
        var large = cardPlace.Object.ActiveSelf ? cardPlace.Size : default;
        var panels = hangers.Size;
        var hasBoth = large.X > 0 && panels.X > 0;
        var width = large.X + (hasBoth ? gap : 0) + panels.X;
        var isBeside = source.Position == MOZPosition.PreferRight || large.X == 0;

        // Towards the middle, where there is more room.
        var side = from.Center.X < -1 ? 1 : -1;

        // The edge from which all of it runs to that side.
        var aside = (from.Width / 2) + gap;
        var start = from.Center.X + (side * (isBeside ? aside : -large.X / 2));

        // In narrow windows both together would cover the source: the panels go to its other side.
        var isApart = isBeside && hasBoth && width > screen.X - gap - (side * start) && panels.X <= screen.X - gap - aside + (side * from.Center.X);
        width = isApart ? large.X : width;
        start = side * MathF.Max(MathF.Min(side * start, screen.X - gap - width), gap - screen.X);
        var middle = source.Position == MOZPosition.PreferAbove ? from.YMax + gap + (large.Y / 2) : from.Center.Y;
        var most = MathF.Max(0, screen.Y - gap - (large.Y / 2));
        middle = Math.Clamp(middle, -most, most);
        cardPlace.LocalPosition = new Vector3(start + (side * large.X / 2), middle, 0);

        var (way, first) = isApart ? (-side, from.Center.X - (side * aside)) : (side, start + (side * (width - panels.X)));
        var top = MathF.Min(MathF.Max(large.Y > 0 ? middle + (large.Y / 2) : from.YMax, panels.Y + gap - screen.Y), screen.Y - gap);
        hangers.Transform.LocalPosition = new Vector3(MathF.Min(first, first + (way * panels.X)), top, 0);
        hangers.ShowOnRight = way > 0;
    }
}
