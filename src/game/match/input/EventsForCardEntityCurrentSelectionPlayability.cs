/*
 * Keeps one card's playability up to date and raises one of three scene events for it. A new
 * offer, a choice entered within it or another model leads through follow and evaluate to become,
 * which stores the result and lets tell raise the event. Each frame update compares whether play
 * is possible at all and tells again when that flips. Whoever listens can hear the same event
 * several times in a row.
 */
using vantrel.match.selection;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.input;

/// <summary>Says of the shown card what choosing it now would mean, whenever that may have changed.</summary>
public sealed class EventsForCardEntityCurrentSelectionPlayability : Subscriber<EntityComponent>
{
    [Authored]
    private SceneEvent? onCardPlayableWithTargetingChoices;

    [Authored]
    private SceneEvent? onCardPlayableWithoutTargetingChoices;

    [Authored]
    private SceneEvent? onCardUnplayable;

    private Selection? selectionSystem;
    private CurrentMatch? currentMatch;
    /// <summary>
    /// The offer whose OnChoiceEntered is subscribed to; null when there is none, so leave can be
    /// called at any time.
    /// </summary>
    private ISelectionRoot? lastSeenRootOffer;
    private CardPlayability cardPlayability;
    /// <summary>
    /// Starts false, so the card is told as unplayable until the first update finds that play is
    /// possible.
    /// </summary>
    private bool cachedPlayableGameState;
    private bool viewModeActive;

    /// <summary>Nothing is played while the player looks around the whole board.</summary>
    public void Event_ViewAllModeChanged(bool isActive) => viewModeActive = isActive;

    protected override void start()
    {
        Finder.TryFind(out currentMatch);

        if (Finder.TryFind(out selectionSystem))
        {
            listen();
        }
    }

    protected override void onEnable()
    {
        // Before start has run there is no selection system yet, so start does the first
        // subscription and this one only later ones.
        if (selectionSystem.Exists())
        {
            listen();
        }
    }

    protected override void onDisable()
    {
        if (selectionSystem.Exists())
        {
            selectionSystem.SelectionBegan -= follow;
            selectionSystem.SelectionEnded -= end;
        }

        leave();
    }

    protected override void modelChanged()
    {
        // A disabled component must not follow an offer, since onDisable has already detached it.
        // Enabling it again evaluates the new model.
        if (ActiveAndEnabled && selectionSystem.Exists())
        {
            follow(selectionSystem.CurrentOffer);
        }
    }

    protected override void update()
    {
        var isPlayable = (!currentMatch.Exists() || currentMatch.InMatch) && !viewModeActive;

        if (isPlayable != cachedPlayableGameState)
        {
            cachedPlayableGameState = isPlayable;
            tell();
        }
    }

    private void listen()
    {
        selectionSystem!.SelectionBegan += follow;
        selectionSystem.SelectionEnded += end;
        follow(selectionSystem.CurrentOffer);
    }

    private void follow(ISelectionRoot? offer)
    {
        // Detaching first keeps a single handler when the same offer is followed again, as after a
        // change of model.
        leave();

        if (offer is null)
        {
            become(CardPlayability.Unplayable);
            return;
        }

        lastSeenRootOffer = offer;
        offer.OnChoiceEntered += evaluate;
        evaluate(offer.Current);
    }

    private void leave()
    {
        lastSeenRootOffer?.OnChoiceEntered -= evaluate;
        lastSeenRootOffer = null;
    }

    private void end(ISelectionRoot offer) => follow(null);

    /// <summary>
    /// A card outside the entered choice's list, or a choice without a list, is unplayable. One in
    /// the list needs targets only if its node offers at least one targeting ability.
    /// </summary>
    private void evaluate(ISelectionNode choice) => become(
        Model is not { EntityID: var card } || choice is not IEntityListSelection list || !list.AvailableSelections.Contains(card) ? CardPlayability.Unplayable
        : list.PeekNode(card) is IActionSelection actions && actions.TargetingActivatedAbilities().Any()
            ? CardPlayability.PlayableWithTargets
            : CardPlayability.PlayableWithoutTargets);

    private void become(CardPlayability playability)
    {
        cardPlayability = playability;
        tell();
    }

    private void tell()
    {
        // The stored value stays untouched while play is impossible, so it can be told again
        // afterwards without a new evaluation.
        var told = viewModeActive || !cachedPlayableGameState ? CardPlayability.Unplayable : cardPlayability;
        (told switch
        {
            CardPlayability.PlayableWithTargets => onCardPlayableWithTargetingChoices,
            CardPlayability.PlayableWithoutTargets => onCardPlayableWithoutTargetingChoices,
            _ => onCardUnplayable,
        })?.Invoke();
    }
}
