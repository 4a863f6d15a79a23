using System.Collections;
using vantrel.cards;
using vantrel.commands;
using vantrel.decks.select;
using vantrel.match.state;
using vantrel.match.tips;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.errors;
using vrk.core.loader;
using vrk.core.matchmaking;

namespace vantrel.match.start;

/// <summary>
/// The way into a match: the player chooses a deck if there is a choice, waits on the screen of the queue, and sees the playmat, which is
/// got ready meanwhile. If no match begins, he comes back to where he was and reads why. How matches begin otherwise, subclasses say.
/// </summary>
/// <param name="selectDeckGenerator">Lets the player choose a deck, by whether he comes back from the queue; null if he can't.</param>
/// <param name="loadMatchQueue">Whether he waits on a screen of its own. Otherwise he stays where he is until he sees the playmat.</param>
public abstract class PlayGameCommand(Func<bool, SelectDeck>? selectDeckGenerator = null, bool loadMatchQueue = true) : Command
{
    /// <summary>The animations with which the screen of the queue comes and goes.</summary>
    private const string matchQueueIntro = "MatchQueueIntro";
    private const string matchQueueOutro = "MatchQueueOutro";

    private VtrScenes previousScene;
    private Scene? listeners;

    /// <summary>All that the playmat needs, on its way from the first moment on and kept until the playmat is there.</summary>
    private Task? needs;

    /// <summary>Why the last attempt has failed.</summary>
    public ErrorInfo Status { get; private set; }

    protected abstract GameModes GameMode { get; }

    /// <summary>Whether the player can go back while he waits.</summary>
    protected virtual bool CancelAllowed => true;

    /// <summary>Whether the server may be asked. Where there is no screen to wait on, that can take until the player has seen something else.</summary>
    protected virtual bool ReadyForTransition => true;

    /// <summary>Where the player finds himself if no match begins.</summary>
    protected virtual VtrScenes CancelScene => previousScene is VtrScenes.Playmat or VtrScenes.Curtain or VtrScenes.NONE ? VtrScenes.Landing : previousScene;

    protected override IEnumerator execute()
    {
        // Whoever plays already gets back to that.
        if (this is not PlayReconnectGame && Finder.TryFind(out ReconnectStatus? running) && running.ReconnectIfNeeded())
        {
            yield break;
        }

        previousScene = VtrScenesUtil.GetCurrentVtrScene();
        needs = Loader.LoadSceneNeedsAsync(VtrScenesUtil.GetSceneNameForVtrScene(VtrScenes.Playmat), context: this);

        if (Finder.TryFind(out QueueTipProvider? tips))
        {
            tips.Mode = GameMode;
        }

        if (!loadMatchQueue)
        {
            yield return attempt(selection: null);

            if (Status.Failed)
            {
                yield return postMatchRequestWhenFailed();
            }

            yield break;
        }

        for (var isBack = false; ; isBack = true)
        {
            var selection = selectDeckGenerator?.Invoke(isBack);

            if (selection is not null)
            {
                if (isWorthTelling(Status))
                {
                    selection.ShowMatchRequestError(Status);
                }

                yield return selection;

                if (!selection.DeckSelected)
                {
                    yield break;
                }
            }

            yield return showQueue();

            if (Status.Succeeded)
            {
                yield return attempt(selection);
            }

            if (Status.Succeeded)
            {
                yield break;
            }

            if (selection is null)
            {
                yield return goBack();
                yield break;
            }
        }
    }

    /// <summary>Waits before the server is asked.</summary>
    protected virtual IEnumerator? getPreMatchRequestCommand() => null;

    protected abstract MatchRequest getMatchRequest(SelectDeck? selection);

    /// <summary>Tells the player why there is no match.</summary>
    protected virtual IEnumerator postMatchRequestWhenFailed()
    {
        if (isWorthTelling(Status))
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(L.LT("matchmaking.error.generic", Status.Code)));
        }
    }

    /// <summary>The player knows himself that he has gone back.</summary>
    private static bool isWorthTelling(ErrorInfo status) =>
        status.Failed && status.Code is not (CoreErrors.UNEXPECTED_EXCEPTION or CoreErrors.GENERIC_INTERRUPTION or MatchmakingErrorCodes.JOINED_QUEUE_TOO_QUICKLY);

    private static IEnumerator go(VtrScenes scene, string outro = "", string intro = "")
    {
        yield return waitForOtherTransition();
        var transition = new AdditiveSceneTransition(scene, outro, intro);
        transition.ConfirmTransition();
        yield return transition;
    }

    /// <summary>The player may just be on the way elsewhere, and no two changes run at once.</summary>
    private static IEnumerator waitForOtherTransition()
    {
        var mutex = Finder.FindOrThrow<TransitionMutex>();

        while (mutex.Transitioning)
        {
            yield return null;
        }
    }

    private IEnumerator showQueue()
    {
        yield return go(VtrScenes.MatchQueue, intro: matchQueueIntro);

        if (!Finder.TryFind(out MatchQueueScene? screen))
        {
            Status = MatchmakingErrorCodes.SCENE_MISSING;
            yield break;
        }

        Status = ErrorInfo.NONE;
        screen.CancelAllowed = CancelAllowed;
        screen.GameMode = GameMode;
        screen.Status = MatchQueueStatus.Searching;
    }

    private IEnumerator attempt(SelectDeck? selection)
    {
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
        yield return waitForOtherTransition();
        var playmat = new AdditiveSceneTransition(VtrScenes.Playmat, loadMatchQueue ? matchQueueOutro : "");
        CommandUtil.Execute(playmat);
        yield return loadMatchQueue ? waitInQueue(selection) : requestAtOnce();

        while (playmat.IsLoading && !playmat.Completed)
        {
            yield return null;
        }

        if (Status.Succeeded)
        {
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
    }

    private IEnumerator waitInQueue(SelectDeck? selection)
    {
        var screen = Finder.FindOrThrow<MatchQueueScene>();

        do
        {
            var request = new CancellableSerialCommand([getPreMatchRequestCommand() ?? new Noop(), getMatchRequest(selection)]);
            CommandUtil.Execute(request);

            while (!request.Completed)
            {
                if (screen.CancelRequested && screen.Status != MatchQueueStatus.Cancelling)
                {
                    request.RequestCancel();
                    screen.CancelAllowed = false;
                    screen.Status = MatchQueueStatus.Cancelling;
                }
                else if (screen.Status == MatchQueueStatus.Searching)
                {
                    screen.CancelAllowed = CancelAllowed;
                }

                yield return null;
            }

            Status = request.Status;
        }
        while (Status.Code == MatchmakingErrorCodes.MATCH_FAILURE && screen.Status == MatchQueueStatus.Searching);

        screen.CancelAllowed = false;
        screen.Status = Status.Succeeded ? MatchQueueStatus.Loading : MatchQueueStatus.Cancelling;
    }

    /// <summary>Nobody can go back where there is no screen to wait on.</summary>
    private IEnumerator requestAtOnce()
    {
        while (!ReadyForTransition)
        {
            yield return null;
        }

        var request = getMatchRequest(selection: null);
        yield return request;
        Status = request.Status;
    }

    private IEnumerator goBack()
    {
        yield return go(CancelScene, matchQueueOutro);
        yield return postMatchRequestWhenFailed();
    }
}
