using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match;
using vantrel.match.hud;
using vantrel.match.selection;
using vantrel.match.selection.combat;
using vantrel.match.selection.drag;
using vantrel.match.selection.input;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.testing.curious;
using vrk.core.input.contexts;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.rendering;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.testing.expert;

/// <summary>
/// Knows what to press on the way from match to match, and plays reasonably: all cards that do any good; most units attack and block. It wishes for
/// nothing that can't be seen, or wouldn't do what is meant.
/// </summary>
internal sealed class Knowledge(HeadlessGame game, Random random)
{
    /// <summary>What they have begun so often in a phase they leave alone, if they may.</summary>
    private const int mostTries = 4;

    /// <summary>Where no card lies as a rule, as parts of the screen.</summary>
    private static readonly Vector2[] free = [new(0.3f, 0.62f), new(0.5f, 0.5f), new(0.7f, 0.5f), new(0.25f, 0.5f)];

    /// <summary>What they do with each card and unit in this phase.</summary>
    private readonly Dictionary<EntityID, Plan> plans = [];
    private (int? Round, Phases Phase) planned;

    /// <summary>What they press next; null while there is nothing to press.</summary>
    public Wish? Find()
    {
        if (Finder.TryFind(out TransitionMutex? mutex) && mutex.Transitioning)
        {
            return null;
        }

        if (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Playmat || PrompterUtil.IsPrompting || PlaymatInput.IsCovered
            || Finder.FindOrThrow<CurrentMatch>().MatchAnimationCompleted)
        {
            return findMain();
        }

        return Finder.TryFind(out Selection? selection) && selection.CurrentChoice is { } choice && Finder.FindOrThrow<PlaymatInput>().IsAllowed
            ? answer(choice)
            : null;
    }

    /// <summary>What Enter would press, too.</summary>
    private Wish? findMain() =>
        EventSystem.Current is var events && events.Exists() && events.Object.TryGetComponent<InputContextManager>(out var contexts)
            ? press(contexts.ActiveContext?.GetInitialSelection())
            : null;

    private Wish? press(Selectable? control) =>
        control is Button { IsPresent: true } button && button.IsInteractable() && game.Input.PointOf(button) is var place && Hands.ControlAt(place) == button
            && isOffered(button)
            ? new Wish(Hands.Describe(button), place, button)
            : null;

    /// <summary>Where a press anywhere leads on there is nothing to see until words say so.</summary>
    private bool isOffered(Button button) => button.Object.Name != "Anywhere" || game.Texts("Hint").Any();

    private Wish? answer(ISelectionNode choice) => choice switch
    {
        IMulliganChoice => press(Selectable.All.FirstOrDefault(static control => control.Object.Name == "Keep")),
        IEntityListSelection list when list == list.Root => begin(list) ?? confirm(choice),
        IEntityListSelection list => aim(list) ?? confirm(choice),
        _ when Finder.FindOrThrow<ClickAndDrag>().DraggedCard is null => findMain(),
        _ => findFree() is { } place ? new Wish("the free board, to play a card", place) : null,
    };

    /// <summary>Takes up a card or a unit.</summary>
    private Wish? begin(IEntityListSelection list)
    {
        var match = MatchQueues.Find().GetSelectionTimeline!;

        if ((match.Entities!.Playmat!.GetAttribute(VantrelAttributes.RoundNumber).Value, match.CurrentPhase) is var now && now != planned)
        {
            planned = now;
            plans.Clear();
        }

        var mustChoose = !list.MayAdvance || game.Find<PhaseButton>().CurrentColor == ButtonColor.TauntUnselectable;

        foreach (var id in list.AvailableSelections.OrderBy(id => orderOf(match.Entities.Find(id))))
        {
            var plan = plans.GetValueOrDefault(id) ?? makePlan(match.Entities.Find(id));
            plans[id] = plan;
            var isUseful = list is not IHintedEntitySelection hints || SelectionUtil.IsUseful(hints.HintStrength(id));

            if ((mustChoose || (isUseful && plan is { IsWanted: true, Tries: < mostTries })) && findPlace(id) is { } place)
            {
                plans[id] = plan with { Tries = plan.Tries + 1 };
                return new Wish(plan.What, place, Target: plan.IsDragged ? findFree() : null);
            }
        }

        return null;
    }

    /// <summary>Power first, then all other cards, then units.</summary>
    private static int orderOf(EntityComponent? entity) =>
        !EntityUtil.IsHand(entity?.Parent) ? 2 : entity!.TryGetOne<CardTypeData>()?.CardType == CardTypes.Power ? 0 : 1;

    private Plan makePlan(EntityComponent? entity) => EntityUtil.IsHand(entity?.Parent)
        ? random.Next(2) == 0 ? new Plan("a card of the hand", IsWanted: true) : new Plan("a card of the hand, dragged", IsWanted: true, IsDragged: true)
        : new Plan($"a unit, {planned.Phase}", IsWanted: random.Next(10) < 7);

    private Wish? aim(IEntityListSelection list)
    {
        // Those who taunt have to be blocked.
        var taunts = Finder.FindOrThrow<TauntSelectionStatus>();
        EntityID[] first = [.. taunts.CurrentlyUnblockedFlyingTauntAttackers, .. taunts.CurrentlyUnblockedGroundTauntAttackers];
        var targets = list.AvailableSelections.OrderBy(id => SelectionUtil.IsUnwanted(id, list)).ThenBy(id => !first.Contains(id)).Select(findPlace);
        return targets.FirstOrDefault(static place => place is not null) is { } target ? new Wish("a target", target) : null;
    }

    /// <summary>Goes on by the big button, if it does that.</summary>
    private Wish? confirm(ISelectionNode choice)
    {
        var sun = game.Find<PhaseButton>();
        return choice.MayAdvance && sun.CurrentColor is not (ButtonColor.Grey or ButtonColor.TauntUnselectable)
            ? new Wish($"the big button, \"{game.Find<Text>("Words").Value}\"", game.Input.PointOf(sun))
            : null;
    }

    /// <summary>Where a press meets a card, unit or player; null if they are covered, or yet to come.</summary>
    private Vector2? findPlace(EntityID id)
    {
        if (AnimationMatchData.Find().Entities!.Find(id) is not { } entity
            || !Finder.FindOrThrow<RendererManager>().GetCards(int.MaxValue).ContainsKey(entity.Composition!))
        {
            return null;
        }

        // Cards of a full hand overlap.
        var middle = game.Input.PointOf(entity);
        Vector2[] places = [middle, .. new[] { 15, 30, 45 }.SelectMany(way => new[] { middle - new Vector2(way, 0), middle + new Vector2(way, 0) })];
        var found = Array.FindIndex(places, place => entityAt(place) == entity);
        return found < 0 ? null : places[found];
    }

    private Vector2? findFree()
    {
        var found = Array.FindIndex(free, place => entityAt(place * game.Host.Screen.Size) is null);
        return found < 0 ? null : free[found] * game.Host.Screen.Size;
    }

    private static EntityComponent? entityAt(Vector2 place) => SelectionUtil.GetEntityFromHit(InputUtil.GetSample(place).Hit);

    /// <param name="What">How it is called.</param>
    /// <param name="IsWanted">Whether they do anything with it.</param>
    /// <param name="IsDragged">Whether they drag it onto the board in place of clicking.</param>
    /// <param name="Tries">How often they have begun.</param>
    private sealed record Plan(string What, bool IsWanted, bool IsDragged = false, int Tries = 0);
}
