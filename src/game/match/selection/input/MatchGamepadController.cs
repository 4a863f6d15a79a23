using vantrel.match.dialogs;
using vantrel.match.state;
using vantrel.match.views;
using vantrel.prompts;
using vantrel.tips;
using vrk.core.account;
using vrk.core.input.contexts;
using vrk.core.input.modules;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;
using vrk.core.rendering;
using vrk.engine.ui;

namespace vantrel.match.selection.input;

/// <summary>
/// Decides which cards the player comes to by keys or a gamepad: those that they can choose, and while they have begun nothing all that
/// lie open on the board. When the selected one is none of these any more, the selection goes on to the best of them. Each turn of the
/// player begins with the hand.
/// </summary>
public sealed class MatchGamepadController : RenderRequester
{
    /// <summary>Where looking around begins, if there is something in it and no card waits to be answered: nothing else leads there.</summary>
    [Authored]
    private Selectable? firstPile;

    private AnimationMatchData match = null!;
    private Selection selection = null!;
    private AccountID? activePlayer;

    /// <summary>Whether the player's turn has come, but nothing to do in it yet.</summary>
    private bool isTurnNew;

    /// <summary>The last card that was selected for the player, who may not have meant it.</summary>
    private DataComposition? offered;

    /// <summary>What the player is told to use; null if they aren't told, or have come to it.</summary>
    private EntityID? forced;
    private EntityID? lastForced;

    /// <summary>With what the player has begun to answer a question, by keys. They come back to it, or to the hand from which it was played.</summary>
    private (ISelectionRoot Offer, EntityID With, bool IsFromHand)? begun;

    /// <summary>The selected card while it is in the hand, and from there on until the player is asked again.</summary>
    private DataComposition? held;

    /// <summary>Whether keys or a gamepad were used last, and not the mouse.</summary>
    private bool usedKeys;

    /// <summary>Whether a question has lain over the board since the player could last choose something there.</summary>
    private bool wasAsked;

    /// <summary>Whether the player has just begun to look around.</summary>
    private bool beginsToLook;

    /// <summary>From where the player looks around, and where they have come to. Null if they don't.</summary>
    private (EntityID From, EntityComponent? At)? looking;
    private RevealDialogInstantiator? dialogs;

    /// <summary>Whether the player looks around, and comes to every card on the board.</summary>
    public bool ViewAllModeActive { get; private set; }

    public override int Layer => (int)MatchCardLayer.AutoSelect;

    /// <summary>Has keys and gamepads come to something first, since the player is told to use it. From there they can go on.</summary>
    public void ForceSelectEntity(EntityID entity) => forced = entity == lastForced ? forced : lastForced = entity;

    public void ToggleViewAllMode()
    {
        beginsToLook = ViewAllModeActive = !ViewAllModeActive;

        if (ViewAllModeActive)
        {
            looking = selectedData()?.TryGetOne<EntityComponent>() is { } from ? (from.EntityID, null) : null;
            TipProvider.RaiseIfAny(TipProvider.Player_Activates_View_Mode);
        }
    }

    protected override void start()
    {
        (match, selection) = (AnimationMatchData.Find(), Selection.Get());
        Finder.TryFind(out dialogs);
    }

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        var events = EventSystem.Current;
        var begins = !usedKeys;
        usedKeys = events.UsesKeys();

        if (activePlayer != match.ActivePlayer.Value)
        {
            activePlayer = match.ActivePlayer.Value;
            isTurnNew = match.ActiveSide == Player.Player1;
        }

        if (!match.Initialized || !usedKeys || selection.CurrentChoice is IMulliganChoice || PrompterUtil.IsPrompting)
        {
            ViewAllModeActive = false;
            (begun, held) = (null, null);

            // The first turn has come before the player chooses their hand.
            isTurnNew &= selection.CurrentChoice is null or IMulliganChoice;
            return;
        }

        var hasPlayed = followAnswer();
        var selected = selectedData();
        var beginsTurn = isTurnNew && selection.CurrentChoice is SelectionWithTargetsAndActionsNode;
        isTurnNew &= !beginsTurn;

        followLook(selected?.TryGetOne<EntityComponent>());

        var isAsked = dialogs.Exists() && dialogs.RevealIsOpened;
        var comesBack = wasAsked && !isAsked && selection.CurrentChoice is not null && selected is not null;
        wasAsked = (wasAsked || isAsked) && !comesBack;

        // Whoever turns to the keys begins with a card that is of use, unless they come back to another one. So does who has answered a question.
        var isLost = followHeld(selected)
            || !events!.Selected.Exists()
            || ((begins || comesBack) && (selected is null || isFirst(events.Selected)))
            || (hasPlayed && !isInHand(selected?.TryGetOne<EntityComponent>()))
            || (beginsTurn && (selected == offered || (offered is null && isFirst(events.Selected)) || !isInHand(selected?.TryGetOne<EntityComponent>())));
        var best = (Card: null as DataComposition, View: null as VantrelMatchConfiguration);
        var bestRank = (IsPastHand: true, Kind: int.MaxValue, IsOnBoard: true, Place: 0f);
        var played = null as VantrelMatchConfiguration;

        foreach (var (card, configuration) in cards)
        {
            if (configuration is not VantrelMatchConfiguration { Show: true } visible || !card.TryGetOne<EntityComponent>(out var entity))
            {
                continue;
            }

            var kind = rank(entity);
            visible.SelectableData!.Interactable = kind is not null;
            isLost |= kind is null && selected == card;
            played = EntityUtil.IsStack(entity.Parent) ? visible : played;

            if (kind is not null && entity.EntityID == forced)
            {
                (best, bestRank, isLost, forced) = ((card, visible), (false, int.MinValue, false, 0), true, null);
            }
            else if (kind is { } known
                && (beginsTurn && !isInHand(entity), known, !isInHand(entity), visible.Transform.position.X) is var place
                && place.CompareTo(bestRank) < 0)
            {
                (best, bestRank) = ((card, visible), place);
            }
        }

        if (beginsToLook && played is not null)
        {
            played.SelectableData!.AutoSelect = true;
        }
        else if (beginsToLook && firstPile.Exists() && firstPile.IsInteractable())
        {
            events.SelectIfAllowed(firstPile);
        }
        else if (isLost && best.View is not null)
        {
            best.View.SelectableData!.AutoSelect = true;
            offered = best.Card;
        }

        beginsToLook = false;
    }

    protected override void OnDisabled() => ViewAllModeActive = false;

    /// <summary>Whether it is where keys begin if nothing else was selected before.</summary>
    private static bool isFirst(SceneObject control) =>
        EventSystem.Current!.GetComponent<InputContextManager>() is var contexts && contexts.Exists()
        && contexts.ActiveContext?.GetInitialSelection() is var first && first.Exists() && first.Object == control;

    private static DataComposition? selectedData() =>
        EventSystem.Current.GetSelected<SubscriptionProvider>() is var view && view.Exists() ? view.Data : null;

    private static bool isInHand(EntityComponent? entity) => EntityUtil.AreaOf(entity?.Parent) == EntityUtil.HAND;

    /// <summary>Whether the player has just played a card from their hand, and is asked again.</summary>
    private bool followAnswer()
    {
        var offer = selection.CurrentOffer;

        if (selection.CurrentChoice != offer)
        {
            begun = offer is IEntityListSelection { PreviousSelections: [.., var with] } ? (offer, with, isInHand(match.Entities?.Find(with))) : null;
        }
        else if (offer is not null && begun is { } answer)
        {
            begun = null;

            // The first block has the server ask for all others, too.
            if (answer.Offer != offer && offer is not MultipleSelectionWithTargetsNode)
            {
                return answer.IsFromHand;
            }

            forced = answer.With;
        }

        return false;
    }

    /// <summary>Remembers the selected card of the hand.</summary>
    /// <returns>Whether it was played and has taken the selection with it. A unit that has just come can do nothing yet.</returns>
    private bool followHeld(DataComposition? selected)
    {
        var isHeld = isInHand(selected?.TryGetOne<EntityComponent>());

        if (isHeld || selected != held)
        {
            held = isHeld ? selected : null;
            return false;
        }

        var hasLeft = held is not null && selection.CurrentOffer is not null;
        held = hasLeft ? null : held;
        return hasLeft;
    }

    /// <summary>Whoever has looked at what they can't come to otherwise goes on where they were before, also if they were told something meanwhile.</summary>
    private void followLook(EntityComponent? selected)
    {
        // What lies over the board has nothing of it selected, and may be about to go.
        if (looking is not { } look || selected is null)
        {
            return;
        }

        forced = !ViewAllModeActive && isOutOfReach(look.At) ? look.From : forced;
        looking = ViewAllModeActive ? look with { At = selected } : null;
    }

    /// <summary>Whether keys come there only while the player looks around. Relics have a way of their own.</summary>
    private bool isOutOfReach(EntityComponent? entity) =>
        entity is not null && !(EntityUtil.IsCard(entity) && EntityUtil.IsPlayer(entity.Parent)) && rank(entity) is null;

    /// <summary>How near at hand a card is, from 0 on. Null if the player can't come to it.</summary>
    private int? rank(EntityComponent entity)
    {
        var choice = selection.CurrentChoice;

        if (choice is IEntityListSelection list && SelectableEntities.FindMeant(entity, list) is { } meant)
        {
            var isRefused = Finder.TryFind(out HandleClientAvailableSelectionsOverrideFilters? filters) && !filters.Filter(meant);
            var isStopped = list is MultipleTargetInformationNode && match.AttackEffects.IsBlocked(meant);
            return !isRefused && !isStopped && (list is not IHintedEntitySelection hinted || SelectionUtil.IsUseful(hinted.HintStrength(meant))) ? 0 : 1;
        }

        var hasBegun = choice is not null && choice != selection.CurrentOffer;
        return isInHand(entity) && !hasBegun ? 2
            : !ViewAllModeActive && hasBegun ? null
            : EntityUtil.AreaOf(entity.Parent) == EntityUtil.FIELD || EntityUtil.IsPlayer(entity) ? 3

            // Whoever can answer a card has to know what it does.
            : EntityUtil.IsStack(entity.Parent) ? 4
            : null;
    }
}
