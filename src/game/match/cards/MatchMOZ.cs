using System.Diagnostics.CodeAnalysis;
using vantrel.cards;
using vantrel.cards.data;
using vantrel.cards.zoom;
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
using vrk.engine.ui;

namespace vantrel.match.cards;

/// <summary>
/// Shows the card that the player points at large beside it, with panels that explain it. It lies over the board, and pointers pass
/// through it.
/// </summary>
public sealed class MatchMOZ : RenderRequester
{
    /// <summary>Cards farther to the left than this are shown large on their right.</summary>
    private const float leftHalf = -0.01f;

    /// <summary>Shows the card at once, and is the only way for those who don't point.</summary>
    [Authored]
    private string MozInputActionId = "Moz";

    [Authored]
    private CardZoom zoom = null!;

    [Authored]
    private SceneEvent<DataComposition> onMozStarts = new();

    [Authored]
    private SceneEvent<DataComposition> onMozStops = new();

    private AnimationMatchData match = null!;
    private InputManager input = null!;
    private ulong explainedVersion;
    private float delay;
    private bool canMoz = true;
    private int lastFrame = -1;

    public override int Layer => (int)MatchCardLayer.Zoom;

    /// <summary>What the player looks at, before it shows large too.</summary>
    public DataComposition? CurrentMOZTarget { get; private set; }

    /// <summary>The copy that is large; null while there is none.</summary>
    public DataComposition? MozCard => zoom.Card;

    public void SetCanMoz(bool can) => canMoz = can;

    protected override void start()
    {
        match = AnimationMatchData.Find();
        input = InputManager.Find();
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
        if (!canMoz || input.AnyPressEnded || !tryFind(out var target, out var bounds))
        {
            stop();
            return;
        }

        var configuration = cards.GetValueOrDefault(target) as VantrelConfiguration;

        if (target != CurrentMOZTarget)
        {
            stop();
            (CurrentMOZTarget, delay) = (target, configuration?.MOZConfig?.Delay ?? 0);
        }
        else
        {
            delay -= Time.Delta;
        }

        if (configuration?.MOZConfig is not { } settings || settings.Type == MOZType.None || (delay > 0 && !isAsked()))
        {
            return;
        }

        var version = versionOf(target);

        if (zoom.Card is null)
        {
            show(target, settings.Type);
        }
        else if (version != explainedVersion)
        {
            zoom.Explain();
        }

        explainedVersion = version;
        zoom.Place(RayUtil.GetLargestVisibleScreenRect(bounds), settings.Position switch
        {
            MOZPosition.PreferRight => configuration.Transform.position.X < leftHalf ? Vector2.UnitX : -Vector2.UnitX,
            MOZPosition.PreferAbove => Vector2.UnitY,
            _ => Vector2.Zero,
        });
    }

    /// <summary>Of all that panels follow from.</summary>
    private static ulong versionOf(DataComposition target) =>
        (target.TryGetOne<EntityComponent>()?.Version ?? 0) + (target.TryGetOne<CardStatusData>()?.Version ?? 0) + (target.TryGetOne<CardTextLookup>()?.Version ?? 0);

    private void show(DataComposition target, MOZType type)
    {
        var copy = target.ShallowClone();

        // As printed: what the card costs at the moment shows on the card itself.
        if (target.TryGetOne<CardCostData>() is { StrippedPips: true })
        {
            copy = target.Clone();
            copy.GetOne<CardCostData>().ResetManaCostFromArchetype();
        }

        zoom.Show(copy, isLarge: type != MOZType.HangersOnly, isExplained: type != MOZType.NoHangers);
        onMozStarts.Invoke(target);
    }

    private void stop()
    {
        if (zoom.Card is not null)
        {
            zoom.Hide();
            onMozStops.Invoke(CurrentMOZTarget!);
        }

        CurrentMOZTarget = null;
    }

    private bool isAsked() => EventSystem.Current.Exists() && EventSystem.Current.GetComponent<InputDetector>() is var keys && keys.Exists() && keys.ButtonIsDown(MozInputActionId);

    /// <summary>Finds what the player looks at, if it can be shown large.</summary>
    private bool tryFind([NotNullWhen(true)] out DataComposition? target, out MonoBounds? bounds)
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
