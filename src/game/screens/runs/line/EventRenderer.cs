/*
 * Finds the run to show, hands its data to the views through rootProvider, and keeps the animator
 * in step with it. OnStarted picks the mode and fills the fields that the other methods rely on.
 * OnFrame then compares versions and the queue state with those seen last, and touches the
 * animator only when one differs. A new match goes through Event_JoinQueueDelayed to join(), which
 * asks for leave, locks the navigation, waits and calls eventData; OnFrame unlocks it once nothing
 * is in progress.
 */
using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.decks.formats;
using vantrel.match.start;
using vantrel.navigation;
using vrk.core.account;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.runs.line;

/// <summary>The screen of a run: gives its views their data, and leads into the next match.</summary>
public sealed class EventRenderer : Component
{
    [Authored]
    private SubscriptionProvider rootProvider = null!;

    /// <summary>These and the way home are closed while a match is on its way.</summary>
    [Authored]
    private Selectable[] editDeckButtons = [];

    [Authored]
    private Selectable? homeButton;

    [Authored]
    private Animator animator = null!;

    /// <summary>What the button says that leads on.</summary>
    [Authored]
    private Text onward = null!;

    [Authored]
    private string paramNextGameAvailable = "NextGameAvailable";

    [Authored]
    private string paramRewardsAvailable = "AnyRewardsAvailable";

    [Authored]
    private string paramGameOver = "GameOver";

    [Authored]
    private string paramWaitingOnQueue = "WaitingOnQueue";

    [Authored]
    private string paramDeckValid = "DeckValid";

    private EventData eventData = null!;
    private EventState run = null!;
    private DeckFormatData format = null!;
    private DeckValidationProvider validation = null!;
    /// <summary>
    /// Covers the time from the press until join() ends. After that, only a running PlayGameCommand
    /// counts as a match on its way.
    /// </summary>
    private bool waitingBeforeJoiningQueue;
    private bool lastQueueState;
    /// <summary>
    /// Remembers that the buttons were locked, so that OnFrame unlocks them once and not in every
    /// frame.
    /// </summary>
    private bool navDisabledForQueue;
    private ulong shownRun;
    private (ulong Deck, ulong Format, ulong Rules) checkedDeck;

    public Animator Animator => animator;

    /// <summary>Whether the player is about to play.</summary>
    public bool IsGameQueueRequestInProgress() => waitingBeforeJoiningQueue || CommandRegistry.IsRunning<PlayGameCommand>();

    /// <summary>Begins the next match.</summary>
    /// <param name="delay">How long the player can still read, in seconds.</param>
    public void Event_JoinQueueDelayed(float delay)
    {
        if (!IsGameQueueRequestInProgress())
        {
            // Set here and not in join(), so that a second press is ignored even before join() has
            // taken its first step.
            waitingBeforeJoiningQueue = true;
            CommandUtil.Execute(join(delay));
        }
    }

    protected override void OnStarted()
    {
        eventData = Finder.FindOrThrow<EventData>();
        validation = Finder.FindOrThrow<DeckValidationProvider>();
        // The context decides if it names a mode. Otherwise a run that has begun is looked for,
        // leaving out Campaign and Event.
        var mode = ContextObjectUtil.GetContextObjectByComponent<GameMode>(GoToEvents.ContextName)?.Mode
            ?? GameModeProvider.Find().FindMode(
                static run => run.State != EventState.EventStatus.Initial && run.Mode is not (GameModes.Campaign or GameModes.Event), GameModes.Gauntlet);
        run = GameModeProvider.Find().GetStateForMode(mode) ?? throw new InvalidOperationException($"There are no runs of {mode}.");
        var data = run.EventData;
        format = data.GetOne<DeckFormatData>();

        // The run's data outlive this screen.
        if (!data.Has<EventRank>())
        {
            // Both are added together, so finding an EventRank also means that the BasicName is
            // there which the cast below needs.
            data.Add(new EventRank(mode), new BasicName(null));
        }
        ((BasicName)data.GetOne<NameLookup>()).SetName(L.LT($"gameMode.select.{mode.ToString().ToLowerInvariant()}.title"));
        rootProvider.Data = data;
        show();
    }

    protected override void OnFrame()
    {
        var isWaiting = IsGameQueueRequestInProgress();

        if (isWaiting != lastQueueState)
        {
            lastQueueState = isWaiting;
            animator.SetBool(paramWaitingOnQueue, isWaiting);
        }

        if (!isWaiting && navDisabledForQueue)
        {
            lockNavigation(false);
        }

        if (shownRun != run.Version)
        {
            show();
        }

        // A change to either the avatar data or the deck moves the sum, say from 4 + 7 to 4 + 8,
        // and has the deck checked again; so does a new version of the format or of the rules.
        var deck = (run.AvatarData.Version + Versions.Of(run.AvatarData.PlayerDeck), format.Version, validation.Version);

        // Before a run has begun nothing is recorded, so its deck is still checked once it begins.
        if (deck != checkedDeck && run.State != EventState.EventStatus.Initial)
        {
            checkedDeck = deck;
            animator.SetBool(paramDeckValid, EventDecks.IsValid(run.AvatarData.PlayerDeck, format));
        }
    }

    private void show()
    {
        // Noted before the early return below, so OnFrame doesn't call this again in each frame
        // while the end is held back, but only at the next change of the run.
        shownRun = run.Version;
        var isThere = run.State != EventState.EventStatus.Initial;

        // The server has ended it before the player sees what it has brought.
        if (!isThere && eventData.EventModeData.IsEnding)
        {
            // The animator and the button keep what they showed last.
            return;
        }

        animator.SetBool(paramRewardsAvailable, run.Rounds.GetCurrentChestRewards().Count > 0);
        animator.SetBool(paramNextGameAvailable, run.State == EventState.EventStatus.InProgress);

        // Without a run its end was told late. What it has brought waits behind the same button.
        animator.SetBool(paramGameOver, run.IsOver || !isThere);
        onward.Value = L.LT(run.State == EventState.EventStatus.Drafting ? "runs.choosepack" : "landing.play");
    }

    private void lockNavigation(bool isLocked)
    {
        navDisabledForQueue = isLocked;

        // The home button is optional, so it passes the same test for existence as the others.
        foreach (var button in editDeckButtons.Append(homeButton).Where(static button => button.Exists()))
        {
            button!.Interactable = !isLocked;
        }
    }

    private IEnumerator join(float delay)
    {
        try
        {
            var leave = new EndorseSceneTransition();
            yield return leave;

            // Without leave no match starts, and the finally block makes way for another press.
            if (leave.Status.Succeeded)
            {
                // A draft goes on at once, without the delay and without locking the buttons here.
                if (run.Mode != GameModes.Draft)
                {
                    lockNavigation(true);
                    yield return new Wait(delay);
                }

                eventData.StartNextGame(run.AvatarData.PlayerDeck?.ToSerializableDeck());
            }
        }
        finally
        {
            // Whatever has gone wrong, the player can try again.
            waitingBeforeJoiningQueue = false;
        }
    }
}
