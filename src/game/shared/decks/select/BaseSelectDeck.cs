using System.Collections;
using vantrel.cards;
using vantrel.content;
using vantrel.context;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.prompts;
using vrk.core.decks;
using vrk.core.errors;
using vrk.core.matchmaking;

namespace vantrel.decks.select;

/// <summary>Takes the player to a screen on which they choose what they play with, and ends when they have, or have gone elsewhere.</summary>
/// <param name="mode">What the game is played for.</param>
/// <param name="deckFormatID">Its deck format.</param>
/// <param name="cancelled">The player comes back from the queue, whose screen is still there.</param>
public abstract class BaseSelectDeck(GameModes mode, DeckFormatID? deckFormatID, bool cancelled) : Command, IReceivesInterrupt
{
    /// <summary>Of the context object that this and the screen share.</summary>
    public const string ContextName = "DeckSelectContext";

    protected readonly GameModes mode = mode;
    protected readonly DeckFormatID? deckFormatID = deckFormatID;

    /// <summary>The one on which the screen opens; null if the player's game has none.</summary>
    protected string? flavor;

    private ErrorInfo matchRequestError;
    private DataComposition? context;

    public abstract bool DeckSelected { get; }

    /// <summary>Asked in each frame in which the player chooses: the deck with which the game begins now, without waiting for them any longer.</summary>
    public Func<DeckComponent?>? BeginsWith { get; init; }

    /// <summary>Why a game did not begin: in the server's words, or else in the game's own. The code alone tells players nothing.</summary>
    public static string DescribeRefusal(ErrorInfo error)
    {
        var reason = error.Exception?.Message is { Length: > 0 } words ? words : MatchmakingErrorCodes.DescriptionOf(error.Code);
        return reason is null ? L.LT("matchmaking.error.generic", error.Code) : L.LT("matchmaking.error.genericwithreason", L.LT(reason));
    }

    /// <summary>Has the player read on the screen why the last game didn't begin.</summary>
    public void ShowMatchRequestError(ErrorInfo error) => matchRequestError = error;

    public virtual void Interrupted() => ContextObjectUtil.CleanupContextObject(ContextName, context);

    protected override IEnumerator execute()
    {
        if (cancelled && mode != GameModes.Event)
        {
            flavor = Prefs.Instance.PreferredDeckFlavor;
        }
        else if (mode != GameModes.Event && Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_52"))
        {
            var provider = Finder.FindOrThrow<DeckValidationProvider>();

            while (!provider.Initialized)
            {
                yield return null;
            }

            flavor = provider.GetGameModeFormatInfo(mode.ToString())?.FirstOrDefault(choice => choice.DeckFormat?.Equals(deckFormatID) == true).FlavorName;
        }
        else
        {
            flavor = deckFormatID is null ? null : DeckConstants.FlavorFormats.GetValueOrDefault(deckFormatID, DeckFormatData.DefaultDeckFlavor);
        }

        ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
        context = ContextObjectUtil.CreateContextObject(ContextName);
        setupContextData(context);
        yield return openScreen();

        // Whoever is led on meanwhile doesn't have to read it to its end.
        if (matchRequestError.Failed)
        {
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(DescribeRefusal(matchRequestError))));
        }

        onSceneTransitionComplete();

        while (isChoosing(context))
        {
            if (BeginsWith?.Invoke() is { } deck)
            {
                var choice = context.GetOne<SelectedDeck>();
                (choice.Deck, choice.SelectionMade) = (deck, true);
            }

            yield return null;
        }

        // Another command may have asked the player for another deck.
        if (ContextObjectUtil.GetContextObject(ContextName) == context)
        {
            processContextData(context);
            ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
        }
    }

    /// <summary>Adds what the screen needs.</summary>
    protected abstract void setupContextData(DataComposition context);

    /// <summary>Takes over what the player has chosen, if anything.</summary>
    protected abstract void processContextData(DataComposition context);

    protected virtual void onSceneTransitionComplete()
    {
    }

    /// <summary>Whether the player is still choosing there.</summary>
    protected abstract bool isOnValidScene(VtrScenes scene);

    private BaseSceneTransition openScreen()
    {
        if (!cancelled)
        {
            return new SceneTransition(VtrScenes.GameDeckSelect);
        }

        var transition = new AdditiveSceneTransition(VtrScenes.GameDeckSelect, "MatchQueueOutro");
        transition.ConfirmTransition();
        return transition;
    }

    private bool isChoosing(DataComposition context)
    {
        // Somebody else may have asked a moment before, so that the player is still on the way there.
        var mutex = Finder.FindOrThrow<TransitionMutex>();
        return isOnValidScene(mutex.Transitioning ? mutex.TransitioningTo : VtrScenesUtil.GetCurrentVtrScene())
            && ContextObjectUtil.GetContextObject(ContextName) == context
            && !context.GetOne<SelectedDeck>().SelectionMade;
    }
}
