using System.Collections;
using vantrel.cards;
using vantrel.commands;
using vantrel.context;
using vantrel.decks.select;
using vantrel.match.flow.entities;
using vantrel.match.state;
using vantrel.match.tips;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.attribution;
using vrk.core.errors;
using vrk.core.loader;
using vrk.core.matchmaking;

namespace vantrel.match.start;

/// <summary>
/// The way into a match: the player chooses a deck if there is a choice, waits on the screen of the queue, and sees the playmat, which is
/// got ready meanwhile. If no match begins, they come back to where they were and read why. Each way of playing is a subclass, which says what
/// is asked for, and overrides where it differs.
/// </summary>
/// <param name="selectDeckGenerator">Lets the player choose a deck, by whether they come back from the queue; null if they can't.</param>
/// <param name="loadMatchQueue">Whether they wait on a screen of its own. Otherwise they stay where they are until they see the playmat.</param>
public abstract class PlayGameCommand(Func<bool, SelectDeck>? selectDeckGenerator = null, bool loadMatchQueue = true) : Command
{
    /// <summary>How long the player reads where they are before a match against the computer is asked for, and how long after a refusal, in seconds.</summary>
    protected const float DEFAULTPVEDELAY = 2;
    protected const float RETRYPVEDELAY = 20;

    /// <summary>The animations with which the screen of the queue comes and goes.</summary>
    private const string matchQueueIntro = "MatchQueueIntro";
    private const string matchQueueOutro = "MatchQueueOutro";

    private VtrScenes previousScene;
    private Scene? listeners;
    private bool givesWay;
    private bool isUnderWay;

    private IFailable? request;

    /// <summary>All that the playmat needs, on its way from the first moment on and kept until the playmat is there.</summary>
    private Task? needs;

    /// <summary>Whether the player waits for a match, with no choice to make before it.</summary>
    public static bool IsAnyUnderWay => CommandRegistry.GetRunningCommands().OfType<PlayGameCommand>().Any(static way => way.isUnderWay);

    /// <summary>Why the last attempt has failed.</summary>
    public ErrorInfo Status { get; private set; }

    /// <summary>Whether the server is asked again after the last refusal, without the player's doing.</summary>
    protected bool shouldRetry { get; set; }

    protected abstract GameModes GameMode { get; }

    /// <summary>Whether the player can go back while they wait. It can change with each refusal, and while they wait.</summary>
    protected virtual bool CancelAllowed => true;

    /// <summary>Whether both players have agreed to play, so that nobody is searched for.</summary>
    protected virtual bool IsSyncGame => false;

    /// <summary>Whether the screen before the queue stays until that is there. Otherwise it goes first.</summary>
    protected virtual bool LoadQueueSceneAdditive => true;

    /// <summary>Whether the server keeps this way to play closed. Who has agreed to play, or is called, gets to their match all the same.</summary>
    protected virtual bool IsClosed => !IsSyncGame && ScreenFeature.IsClosed(GameMode);

    /// <summary>Whether the server may be asked. Where there is no screen to wait on, that can take until the player has seen something else.</summary>
    protected virtual bool ReadyForTransition => true;

    /// <summary>Where the player finds themselves if no match begins.</summary>
    protected virtual VtrScenes CancelScene =>
        previousScene == VtrScenes.NONE || VtrScenesUtil.IsPassedThrough(previousScene) ? VtrScenes.Landing : previousScene;

    /// <summary>Whether the player is back at the choice of a deck if no match begins.</summary>
    protected virtual bool ChoosesAgain => selectDeckGenerator is not null;

    /// <summary>
    /// The player is led elsewhere without their doing, as into another match. What was asked for is taken back, and this leads them nowhere.
    /// </summary>
    public void GiveWay()
    {
        givesWay = true;
        ContextObjectUtil.CleanupContextObject(BaseSelectDeck.ContextName, warnIfMissing: false);
    }

    protected override IEnumerator execute()
    {
        // Whoever plays already gets back to that.
        if (this is not PlayReconnectGame && Finder.TryFind(out ReconnectStatus? running) && running.ReconnectIfNeeded())
        {
            yield break;
        }

        previousScene = VtrScenesUtil.GetCurrentVtrScene();

        if (IsClosed)
        {
            if (VtrScenesUtil.IsPassedThrough(previousScene))
            {
                yield return new GoToLanding();
            }

            CommandUtil.Execute(ScreenFeature.TellClosed());
            yield break;
        }

        needs = Loader.LoadSceneNeedsAsync(VtrScenesUtil.GetSceneNameForVtrScene(VtrScenes.Playmat), context: this);

        if (Finder.TryFind(out QueueTipProvider? tips))
        {
            tips.Mode = GameMode;
        }

        if (!loadMatchQueue)
        {
            yield return attempt(selection: null);
            isUnderWay = false;

            if (Status.Failed && !givesWay)
            {
                // Nobody can stay behind the curtain, or where a story has ended.
                if (VtrScenesUtil.IsPassedThrough(previousScene))
                {
                    yield return go(CancelScene, matchQueueOutro);
                }

                CommandUtil.Execute(tellWhy());
            }

            yield break;
        }

        for (var cancelled = false; ; cancelled = true)
        {
            var selection = null as SelectDeck;
            yield return handleDeckSelection(chosen => selection = chosen, cancelled);

            if (givesWay || selection is { DeckSelected: false })
            {
                yield break;
            }

            isUnderWay = true;
            preMatchQueueSceneLoad();
            yield return attempt(selection);
            isUnderWay = false;

            if (Status.Succeeded || givesWay)
            {
                yield break;
            }

            if (!ChoosesAgain)
            {
                yield return leaveQueue();
                CommandUtil.Execute(tellWhy());
                yield break;
            }
        }
    }

    /// <summary>Lets the player choose a deck, if there is a choice. <see cref="Status"/> says why they come back from the queue.</summary>
    /// <param name="choose">Takes what they did there; null if there is nothing to choose. Without a chosen deck there is no match.</param>
    /// <param name="cancelled">They come back from the queue, whose screen is still there.</param>
    protected virtual IEnumerator handleDeckSelection(Action<SelectDeck?> choose, bool cancelled)
    {
        if (selectDeckGenerator?.Invoke(cancelled) is { } selection)
        {
            if (isWorthTelling(Status))
            {
                selection.ShowMatchRequestError(Status);
            }

            yield return selection;
            choose(selection);
        }
    }

    /// <summary>Called right before the player sees the queue.</summary>
    protected virtual void preMatchQueueSceneLoad()
    {
    }

    /// <summary>Leads the player from the queue to where they find themselves if no match begins and there is nothing to choose again.</summary>
    protected virtual IEnumerator leaveQueue() => go(CancelScene, matchQueueOutro);

    /// <summary>Waits before the server is asked. The player can go back meanwhile, unless <see cref="CancelAllowed"/> says no.</summary>
    /// <param name="isRetry">Whether it has been asked before.</param>
    protected virtual IEnumerator? getPreMatchRequestCommand(bool isRetry) => null;

    /// <summary>Asks the server once. That is a <see cref="MatchRequest"/>, or a chain that ends with one.</summary>
    protected abstract IFailable getMatchRequest(SelectDeck? selection);

    /// <summary>Decides by <see cref="shouldRetry"/> whether the server is asked again, after it has refused.</summary>
    protected virtual IEnumerator onMatchRequestError(ErrorInfo error)
    {
        shouldRetry = error.Code == MatchmakingErrorCodes.MATCH_FAILURE;
        yield break;
    }

    /// <summary>Tells the player why there is no match, unless they read it where they choose a deck.</summary>
    /// <param name="request">What has failed.</param>
    protected virtual IEnumerator postMatchRequestWhenFailed(IFailable request)
    {
        if (isWorthTelling(Status))
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(BaseSelectDeck.DescribeRefusal(Status)));
        }
    }

    /// <summary>The player knows themselves that they have gone back.</summary>
    private static bool isWorthTelling(ErrorInfo status) =>
        status.Failed
            && status.Code is not (CoreErrors.UNEXPECTED_EXCEPTION or CoreErrors.GENERIC_INTERRUPTION or MatchmakingErrorCodes.JOINED_QUEUE_TOO_QUICKLY);

    private static IEnumerator go(VtrScenes scene, string outro = "", string intro = "")
    {
        yield return new WaitForOtherTransition();
        var transition = new AdditiveSceneTransition(scene, outro, intro);
        transition.ConfirmTransition();
        yield return transition;
    }

    private IEnumerator showQueue()
    {
        var setup = new SetMatchQueueMode(GameMode, CancelAllowed, IsSyncGame).WithInterrupt();
        CommandUtil.Execute(setup);

        var scene = VtrScenesUtil.GetCurrentVtrScene();

        if (scene == VtrScenes.MatchQueue)
        {
            // The player waited for another match, which has given way to this one.
            yield return new WaitForOtherTransition();
        }
        else if (LoadQueueSceneAdditive && scene != VtrScenes.Playmat)
        {
            yield return go(VtrScenes.MatchQueue, intro: matchQueueIntro);
        }
        else
        {
            // A board goes with all that listens to its match, or that would take what is meant for the next one.
            yield return new WaitForOtherTransition();
            yield return new SceneTransition(VtrScenes.MatchQueue, introTransitionContext: matchQueueIntro);
        }

        Status = Finder.TryFind<MatchQueueScene>().Exists() ? ErrorInfo.NONE : MatchmakingErrorCodes.SCENE_MISSING;

        if (Status.Failed)
        {
            setup.Interrupt();
        }
    }

    private IEnumerator attempt(SelectDeck? selection)
    {
        do
        {
            if (loadMatchQueue)
            {
                yield return showQueue();

                if (Status.Failed)
                {
                    yield break;
                }
            }

            var loading = Loader.LoadSceneAsync(nameof(VtrScenes.PlaymatListeners), LoadMode.Additive).AsCommand();
            yield return loading;
            yield return loading.Result;
            listeners = loading.Result?.Scene;

            if (listeners is null)
            {
                Log.Error($"Additive scene transition to {VtrScenes.PlaymatListeners} failed.");
                Status = MatchmakingErrorCodes.SCENE_MISSING;
                yield break;
            }

            yield return needs;
            yield return new WaitForOtherTransition();
        }
        while (!listeners.IsLoaded); // What players have pressed just before can take them on once more, and all this goes with the queue.

        var playmat = new AdditiveSceneTransition(VtrScenes.Playmat, loadMatchQueue ? matchQueueOutro : "");
        CommandUtil.Execute(playmat);

        // The first cards may be dealt as soon as there is an answer.
        TrackedPiles.Begin(selection?.SelectedDeck);
        yield return loadMatchQueue ? waitInQueue(selection) : requestAtOnce();

        while (playmat.IsLoading && !playmat.Completed)
        {
            yield return null;
        }

        if (Status.Succeeded)
        {
            // At first the board doesn't know the match, and nobody may see it like that.
            while (Finder.TryFind(out MatchQueueScene? queue) && queue.IsAppearing)
            {
                yield return null;
            }

            playmat.ConfirmTransition();
        }
        else
        {
            playmat.CancelTransition();
        }

        while (!playmat.Completed)
        {
            yield return null;
        }

        if (Status.Succeeded && VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Playmat)
        {
            Status = MatchmakingErrorCodes.SCENE_MISSING;
            Finder.FindOrThrow<CurrentMatch>().Abandon();
        }

        if (Status.Failed)
        {
            Engine.Current.Scenes.Unload(listeners);
            yield return null;
        }
        else if (GameMode is GameModes.Casual or GameModes.Ranked or GameModes.Draft or GameModes.Event && Finder.TryFind(out IInstallAttribution? attribution))
        {
            attribution.Send("versus_game", new Dictionary<string, string> { ["type"] = $"{GameMode}" });
        }
    }

    private IEnumerator waitInQueue(SelectDeck? selection)
    {
        var screen = Finder.FindOrThrow<MatchQueueScene>();
        shouldRetry = false;

        do
        {
            request = getMatchRequest(selection);
            var attempt = new CancellableSerialCommand([getPreMatchRequestCommand(shouldRetry) ?? new Noop(), request]);
            CommandUtil.Execute(attempt);

            while (!attempt.Completed)
            {
                if ((screen.CancelRequested || givesWay) && screen.Status != MatchQueueStatus.Cancelling)
                {
                    attempt.RequestCancel();
                    screen.CancelAllowed = false;
                    screen.Status = MatchQueueStatus.Cancelling;
                }
                else if (screen.Status != MatchQueueStatus.Cancelling)
                {
                    screen.CancelAllowed = CancelAllowed;
                }

                yield return null;
            }

            Status = attempt.Status;

            if (Status.Failed)
            {
                yield return onMatchRequestError(Status);
            }
        }
        while (Status.Failed && shouldRetry && !givesWay && screen.Status != MatchQueueStatus.Cancelling);

        screen.CancelAllowed = false;
        screen.Status = Status.Succeeded ? MatchQueueStatus.Loading : MatchQueueStatus.Cancelling;
    }

    /// <summary>Nobody can go back where there is no screen to wait on.</summary>
    private IEnumerator requestAtOnce()
    {
        while (!ReadyForTransition && !givesWay)
        {
            yield return null;
        }

        if (givesWay)
        {
            Status = CoreErrors.GENERIC_INTERRUPTION;
            yield break;
        }

        isUnderWay = true;
        request = getMatchRequest(selection: null);
        yield return request;
        Status = request.Status;
    }

    /// <summary>
    /// What was never asked for has the same reason in every way of playing. As long as the player reads it, they are on the way to no match any more.
    /// </summary>
    private IEnumerator tellWhy()
    {
        if (request is { Completed: true } and not MatchRequest { RequestState: null })
        {
            yield return postMatchRequestWhenFailed(request);
        }
        else if (isWorthTelling(Status))
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(BaseSelectDeck.DescribeRefusal(Status)));
        }
    }
}
