using vantrel.cards.data;
using vantrel.cards.zoom;
using vantrel.match.dialogs;
using vantrel.match.selection.input;
using vantrel.match.selection.pickers;
using vantrel.match.state;
using vantrel.match.views;
using vantrel.preferences;
using vantrel.prompts;
using vantrel.ui.cursor;
using vrk.core.input.modules;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.pooling;
using vrk.core.rendering;
using vrk.core.ui.space;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.selection.drag;

/// <summary>Puts the card that the player holds under the pointer. While they aim, an arrow runs there instead.</summary>
public sealed class DragRequester : RenderRequester
{
    /// <summary>How far in front of the camera a card is held.</summary>
    private const float depth = 9;

    [Authored]
    private MatchArrow arrow = null!;

    /// <summary>Where the player's spells stand while they are aimed.</summary>
    [Authored]
    private Transform spellSource = null!;

    /// <summary>How far from there, while others wait there already: before them, but not so that it covers them.</summary>
    [Authored]
    private Vector3 besideWaiting = new(0.45f, -0.2f, -0.3f);

    [Authored]
    private float draggedCardScale = 0.82f;

    [Authored]
    private Color arrowNeutralColor = Color.Parse("#8FC7FF");

    [Authored]
    private Color arrowSelectableColor = Color.Parse("#6FE08A");

    /// <summary>Over somebody whom the player hardly wants to choose.</summary>
    [Authored]
    private Color arrowUnwantedColor = Color.Parse("#FF9A2E");

    /// <summary>Over a card or a player that can't be chosen.</summary>
    [Authored]
    private Color arrowInvalidColor = Color.Parse("#D8574A");

    /// <summary>How long the arrow takes to a target that it goes to by itself.</summary>
    [Authored]
    private float arrowSnapDurationSecs = 0.1f;

    private readonly CruftyStringDrag swing = new(CruftyStringDrag.Settings.Default);
    private ClickAndDrag drag = null!;
    private Quaternion tilt = Quaternion.Identity;
    private CursorController? cursor;
    private Selection selection = null!;
    private AnimationMatchData match = null!;
    private ScreenSpaceSelectionHandler places = null!;
    private RevealDialogInstantiator? dialogs;
    private bool isAiming;
    private bool isPointerHidden;
    private Vector2 snapPoint;

    /// <summary>How far the arrow has gone there, from 0 to 1.</summary>
    private float snapped;

    public override int Layer => (int)MatchCardLayer.ClickAndDrag;

    protected override void start()
    {
        (selection, match) = (Selection.Get(), AnimationMatchData.Find());
        (drag, places) = (Finder.FindOrThrow<ClickAndDrag>(), Finder.FindOrThrow<ScreenSpaceSelectionHandler>());
    }

    /// <summary>Or it would stay lost after the match.</summary>
    protected override void onDestroy() => setPointer(isHolding: false, isHidden: false);

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        var camera = Camera.Main;
        drag.MousedOverTarget = null;

        // Whoever is asked something else needs the pointer for that, and aims on afterwards.
        if (drag.DraggedCard is not { Composition: { } card } entity || !camera.Exists() || PrompterUtil.IsShading)
        {
            arrow.Hide();
            swing.EndDrag();
            tilt = Quaternion.Identity;
            setPointer(isHolding: false, isHidden: false);
            return;
        }

        var configuration = (VantrelMatchConfiguration)getConfig(cards, card);
        var isPicking = places.CurrentSelectionEntityID == entity.EntityID;
        var isHeld = isPicking || EntityUtil.AreaOf(entity.Parent) is EntityUtil.HAND or EntityUtil.DECK;
        var pointer = drag.DragPosition;

        if (!isHeld)
        {
            aim(camera, configuration.Transform.position, pointer, cards);
            return;
        }

        configuration.ColliderDisabled = true;
        configuration.MOZConfig!.Type = MOZType.None;
        configuration.Show = true;

        // Once the target is chosen, the card stays where it is.
        isAiming = !isPicking && (selection.CurrentChoice is { } choice ? drag.AboveMoat && choice is IEntityListSelection : isAiming);

        if (isAiming)
        {
            var place = new GlobalTransform(spellSource);
            var stands = match.Entities?.Stack is { Children.Count: > 0 } ? place with { position = place.TransformPoint(besideWaiting) } : place;
            configuration.Transform = stands;
            card.GetOne<TargetingData>().IsArrow = true;
            aim(camera, stands.position, pointer, cards);
        }
        else
        {
            tilt = isAskedAgain ? tilt : swing.PositionToRotation(pointer, Time.Delta);
            configuration.Transform = new GlobalTransform(
                camera.ScreenToWorld(new Vector3(pointer, depth)), new Vector3(draggedCardScale), camera.Transform.Rotation * tilt);
            arrow.Hide();
            setPointer(isHolding: true, isHidden: false);
        }
    }

    /// <summary>Whether keys have come to something else than a card, such as the friends.</summary>
    private static bool isBesideTheMatch() =>
        EventSystem.Current.UsesKeys() && EventSystem.Current.GetSelected<SubscriptionProvider>() is var selected && selected.Exists()
        && selected.Data?.TryGetOne<EntityComponent>() is null;

    private void aim(Camera camera, Vector3 from, Vector2 pointer, Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        var pointed = SelectionUtil.GetEntityFromHit(InputUtil.GetSample(pointer).Hit);
        var meant = findMeant(pointed);
        var target = drag.MousedOverTarget = meant is null ? null : pointed;
        var start = camera.WorldToScreen(from);
        var step = isAskedAgain ? 0 : Time.Delta / arrowSnapDurationSecs;

        if (target is not null && snapsTo(target) && cards.TryGetValue(target.Composition!, out var place))
        {
            var middle = camera.WorldToScreen(place.Transform.position);
            (snapPoint, snapped) = (new Vector2(middle.X, middle.Y), Math.Min(1, snapped + step));
        }
        else
        {
            snapped = Math.Max(0, snapped - step);
        }

        // It would lie across the cards of a list. Whoever has read them aims on, and so does who has been at a button by keys.
        if (((dialogs.Exists() || Finder.TryFind(out dialogs)) && dialogs.RevealIsOpened) || isBesideTheMatch())
        {
            drag.MousedOverTarget = null;
            setPointer(isHolding: true, isHidden: false);
            arrow.Hide();
            return;
        }

        // The arrow's own head shows where it points.
        setPointer(isHolding: true, isHidden: !drag.OutOfBounds);
        arrow.Point(new Vector2(start.X, start.Y), Vector2.Lerp(pointer, snapPoint, snapped), colorFor(pointed, meant));
    }

    private Color colorFor(EntityComponent? pointed, EntityID? meant) =>
        meant is null ? drag.OutOfBounds || isNoTarget(pointed) ? arrowInvalidColor : arrowNeutralColor
        : SelectionUtil.IsUnwanted(meant, selection.CurrentChoice) ? arrowUnwantedColor
        : SelectionUtil.IsPointless(meant, selection.CurrentChoice) ? arrowNeutralColor
        : arrowSelectableColor;

    private void setPointer(bool isHolding, bool isHidden)
    {
        if (!cursor.Exists() && !(isHolding && Finder.TryFind(out cursor)))
        {
            return;
        }

        if (isHolding != cursor.Dragging)
        {
            if (isHolding)
            {
                cursor.StartDrag();
            }
            else
            {
                cursor.MouseUp();
            }
        }

        if (isHidden != isPointerHidden)
        {
            isPointerHidden = isHidden;
            cursor.ShowCursor(!isHidden);
        }
    }

    /// <summary>Players can have the arrow go to the middle of whatever they point at, if it is any use to choose that.</summary>
    private bool snapsTo(EntityComponent target) =>
        Prefs.Instance.ShouldTargetingArrowSnap.Get()
        && (selection.CurrentChoice as IHintedEntitySelection)?.HintStrength(target.EntityID) is not TargetStrength.Weak;

    /// <summary>What the player would choose there; null if nothing can be chosen.</summary>
    private EntityID? findMeant(EntityComponent? entity)
    {
        using var meant = PooledList<EntityID>.Get();
        var known = entity is null ? null : MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(entity.EntityID);
        SelectableEntities.GetSelectableEntities(meant, known, selection.CurrentChoice);

        Finder.TryFind(out HandleClientAvailableSelectionsOverrideFilters? filters);

        foreach (var one in meant)
        {
            if (!filters.Exists() || filters.Filter(one))
            {
                return one;
            }
        }

        return null;
    }

    /// <summary>Whether the player may wonder why it isn't one. Whoever aims from a card begins on it.</summary>
    private bool isNoTarget(EntityComponent? entity) =>
        entity is not null && entity != drag.DraggedCard && (EntityUtil.IsCard(entity) || EntityUtil.IsPlayer(entity));
}
