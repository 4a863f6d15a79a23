using vantrel.cards;
using vantrel.cards.data;
using vantrel.cards.panels;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.archetypes;
using vrk.core.data.composition;
using vrk.core.input.modules;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.rendering;
using vrk.core.services;
using vrk.core.ui.space;
using vrk.core.util;
using vrk.core.zoom;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.cards;

/// <summary>
/// Shows the card that the player points at large beside it, with panels that explain it. It lies over the board, and pointers pass
/// through it.
/// </summary>
public sealed class MatchMOZ : RenderRequester
{
    /// <summary>Between a card, its enlarged copy, the panels and the edges of the screen.</summary>
    private const float gap = 24;

    private const float fadeTime = 0.12f;

    /// <summary>Cards farther to the left than this are shown large on their right.</summary>
    private const float leftHalf = -0.01f;

    /// <summary>Shows the card at once, and is the only way for those who don't point.</summary>
    [Authored]
    private string MozInputActionId = "Moz";

    /// <summary>All that shows, on a canvas of its own.</summary>
    [Authored]
    private Group rig = null!;

    [Authored]
    private SubscriptionProvider card = null!;

    /// <summary>As large as the card is there.</summary>
    [Authored]
    private RectTransform cardPlace = null!;

    [Authored]
    private HangerManager hangers = null!;

    [Authored]
    private SceneEvent<DataComposition> onMozStarts = new();

    [Authored]
    private SceneEvent<DataComposition> onMozStops = new();

    private AnimationMatchData match = null!;
    private InputManager input = null!;
    private Canvas canvas = null!;
    private EntityComponent? entity;
    private ulong entityVersion;
    private float delay;
    private bool canMoz = true;
    private int lastFrame = -1;

    public override int Layer => (int)MatchCardLayer.Zoom;

    /// <summary>What the player looks at, before it shows large too.</summary>
    public DataComposition? CurrentMOZTarget { get; private set; }

    /// <summary>The copy that is large; null while there is none.</summary>
    public DataComposition? MozCard { get; private set; }

    private bool isShown => rig.Object.ActiveSelf;

    public void SetCanMoz(bool can) => canMoz = can;

    protected override void start()
    {
        match = AnimationMatchData.Find();
        input = InputManager.Find();
        canvas = rig.Object.GetComponentInParents<Canvas>()!;
    }

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        // Others look ahead at what will be shown, as often as they like.
        if (lastFrame != Time.Frame)
        {
            lastFrame = Time.Frame;
            follow(cards);
        }
    }

    protected override void OnDisabled() => stop();

    private void follow(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (!canMoz || input.AnyPressEnded || !TryFind(out var target, out var bounds))
        {
            stop();
            return;
        }

        var configuration = cards.GetValueOrDefault(target) as VantrelConfiguration;

        if (target != CurrentMOZTarget)
        {
            stop();
            (CurrentMOZTarget, delay) = (target, configuration?.MOZConfig?.Delay ?? 0);
            entity = target.TryGetOne<EntityComponent>();
        }
        else
        {
            delay -= Time.Delta;
        }

        if (configuration?.MOZConfig is not { } settings || settings.Type == MOZType.None || (delay > 0 && !isAsked()))
        {
            return;
        }

        if (!isShown)
        {
            show(target, settings.Type);
        }
        else if (entity is not null && entity.Version != entityVersion)
        {
            explain(settings.Type);
        }

        rig.Opacity = MathF.Min(1, rig.Opacity + (Time.UnscaledDelta / fadeTime));
        place(RayUtil.GetLargestVisibleScreenRect(bounds), settings, configuration.Transform.position.X < leftHalf);
    }

    private void show(DataComposition target, MOZType type)
    {
        MozCard = target.ShallowClone();

        // As printed: what the card costs at the moment shows on the card itself.
        if (target.TryGetOne<CardCostData>() is { StrippedPips: true })
        {
            MozCard = target.Clone();
            MozCard.GetOne<CardCostData>().ResetManaCostFromArchetype();
        }

        cardPlace.SetActive(type != MOZType.HangersOnly && target.Has<CardTypeData>());
        rig.Opacity = 0;
        rig.SetActive(true);

        if (cardPlace.Object.ActiveSelf)
        {
            card.Data = MozCard;
        }

        explain(type);
        onMozStarts.Invoke(target);
    }

    private void explain(MOZType type)
    {
        entityVersion = entity?.Version ?? 0;
        hangers.Reset(type == MOZType.NoHangers ? null : MozCard);
    }

    private void stop()
    {
        if (isShown)
        {
            rig.SetActive(false);
            hangers.Reset(null);
            onMozStops.Invoke(CurrentMOZTarget!);
        }

        (CurrentMOZTarget, MozCard, entity) = (null, null, null);
    }

    /// <summary>Puts card and panels beside the source, on the side where there is more room, and all of it on the screen.</summary>
    private void place(ScreenRect source, MOZConfig settings, bool isRight)
    {
        var from = MozUtil.ScreenRectToCanvasRect(source, canvas);
        var screen = ((RectTransform)canvas.Transform).Size / 2;
        var large = cardPlace.Object.ActiveSelf ? cardPlace.Size : default;
        var panels = hangers.Size;
        var width = large.X + (large.X > 0 && panels.X > 0 ? gap : 0) + panels.X;
        var isBeside = settings.Position == MOZPosition.PreferRight;

        if (isBeside && !fits(isRight) && fits(!isRight))
        {
            isRight = !isRight;
        }

        // The edge from which all of it runs to the right or to the left.
        var side = isRight ? 1 : -1;
        var start = isBeside ? from.Center.X + (side * ((from.Width / 2) + gap)) : from.Center.X - (side * large.X / 2);
        start = side * MathF.Max(MathF.Min(side * start, screen.X - gap - width), gap - screen.X);
        var y = settings.Position == MOZPosition.PreferAbove ? from.YMax + gap + (large.Y / 2) : from.Center.Y;
        var top = MathF.Min(keep(y, large.Y) + (large.Y / 2), screen.Y - gap);
        cardPlace.LocalPosition = new Vector3(start + (side * large.X / 2), top - (large.Y / 2), 0);
        var first = start + (side * (width - panels.X));
        hangers.Transform.LocalPosition = new Vector3(MathF.Min(first, first + (side * panels.X)), MathF.Max(top, panels.Y + gap - screen.Y), 0);

        bool fits(bool toRight) => (toRight ? screen.X - from.XMax : from.X + screen.X) >= width + (2 * gap);

        float keep(float middle, float height) => Math.Clamp(middle, MathF.Min(0, (height / 2) + gap - screen.Y), MathF.Max(0, screen.Y - gap - (height / 2)));
    }

    private bool isAsked() => EventSystem.Current.Exists() && EventSystem.Current.GetComponent<InputDetector>() is var keys && keys.Exists() && keys.ButtonIsDown(MozInputActionId);

    /// <summary>Finds what the player looks at, if it can be shown large.</summary>
    private bool TryFind([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out DataComposition? target, out MonoBounds? bounds)
    {
        (target, bounds) = (null, null);
        var provider = findPointed();

        if (!match.Initialized || !provider.Exists() || provider.Data is not { } data)
        {
            return false;
        }

        bounds = provider.GetComponent<MonoBounds>();
        target = !bounds.Exists() || provider.GetComponent<IgnoreMoz>().Exists() ? null
            : !data.TryGetOne(out EntityComponent? pointed) ? (data.Has<ArchetypeComponent>() ? data : null)
            : !pointed.Introduced ? null
            : CardUtil.IsCard(pointed) || EntityUtil.IsPlayer(pointed) ? data
            : EntityUtil.AreaOf(pointed) == EntityUtil.DISCARD && pointed.Children.Count > 0 ? pointed.Children[^1].Composition
            : null;
        return target is not null;
    }

    private SubscriptionProvider? findPointed()
    {
        if (EventSystem.Current.GetCurrentModuleType() == "Gamepad")
        {
            return isAsked() ? EventSystem.Current.GetSelected<SubscriptionProvider>() : null;
        }

        if (input.Presses.Count == 0)
        {
            return input.Cursor?.Hit?.Transforms.GetComponentInVisualAncestry<SubscriptionProvider>();
        }

        // A mouse that presses is about to do something; a finger that stays wants to know more.
        for (var i = input.Presses.Count - 1; i >= 0 && input.Cursor is null; i--)
        {
            if (input.Presses[i] is { Up: null, Current.Hit: { } hit })
            {
                return hit.Transforms.GetComponentInVisualAncestry<SubscriptionProvider>();
            }
        }

        return null;
    }
}
