using vantrel.cards;
using vantrel.cards.zoom;
using vantrel.match.selection.drag;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.archetypes;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.rendering;
using vrk.core.ui.space;

namespace vantrel.match.cards;

/// <summary>
/// Shows the card of the board that the player looks at large beside it, with panels that explain it. It lies over the board, and pointers
/// pass through it.
/// </summary>
public sealed class MatchMOZ : RenderRequester
{
    [Authored]
    private VantrelMozContentController zoom = null!;

    private AnimationMatchData match = null!;
    private InputManager input = null!;
    private bool canMoz = true;
    private Vector2? lastCursor;
    private DataComposition? lastPointed;
    private bool hasCome;

    public override int Layer => (int)MatchCardLayer.Zoom;

    /// <summary>What the player looks at, before it shows large too.</summary>
    public DataComposition? CurrentMOZTarget => zoom.Source;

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
        if (!isAskedAgain)
        {
            // Also what comes to lie there while nothing can be large has come by itself.
            var looked = look(find(cards));
            zoom.Follow(canMoz && !input.AnyPressEnded && !isPlaying() ? looked : null);
        }
    }

    protected override void OnDisabled() => zoom.Follow(null);

    /// <summary>Whether the player holds a card. As soon as it aims at others, these are worth a look.</summary>
    private static bool isPlaying() =>
        Finder.TryFind(out ClickAndDrag? drag) && drag.DraggedCard is { } card && EntityUtil.AreaOf(card.Parent) is EntityUtil.HAND or EntityUtil.DECK
        && !(drag.AboveMoat && Finder.TryFind(out Selection? selection) && selection.CurrentChoice is IEntityListSelection);

    /// <summary>Nobody looks at a card that has come to lie under the resting mouse by itself, unless they ask for it.</summary>
    private MozSource? look(MozSource? pointed)
    {
        var at = input.Cursor?.Position;
        hasCome = !MozPointer.IsAsked && at is not null && at == lastCursor && (hasCome || pointed?.Card != lastPointed);
        (lastCursor, lastPointed) = (at, pointed?.Card);
        return hasCome ? null : pointed;
    }

    /// <summary>Finds what the player looks at, if it can be shown large. What lies over the board says so itself.</summary>
    private MozSource? find(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (MozPointer.Find<IMozSource>(input) is var listed && listed.Exists())
        {
            return listed.CurrentMozSource;
        }

        var view = MozPointer.Find<SubscriptionProvider>(input);

        if (!match.Initialized || !view.Exists() || view.Data is not { } data || view.GetComponent<IgnoreMoz>().Exists()
            || view.GetComponent<MonoBounds>() is var bounds && !bounds.Exists())
        {
            return null;
        }

        var target = !data.TryGetOne(out EntityComponent? pointed) ? (data.Has<ArchetypeComponent>() ? data : null)
            : !pointed.Introduced ? null
            : CardUtil.IsCard(pointed) || EntityUtil.IsPlayer(pointed) ? data
            : EntityUtil.IsDiscard(pointed) && pointed.Children.Count > 0 ? pointed.Children[^1].Composition
            : null;

        return target is not null && cards.GetValueOrDefault(target) is VantrelConfiguration { MOZConfig: { } settings }
            ? new MozSource(target, RayUtil.GetLargestVisibleScreenRect(bounds), settings.Type, settings.Position, settings.Delay)
            : null;
    }
}
