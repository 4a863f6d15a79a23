using System.Collections;
using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.tournaments.messages;
using vrk.core.match;
using vrk.core.matchmaking;

namespace vantrel.tournaments.live;

/// <summary>A match for which the server has set a time. The player says that they are ready, or it begins by itself.</summary>
/// <param name="gameID">The match.</param>
/// <param name="forcedStart">Whether it begins by itself already.</param>
/// <param name="selectDeckGenerator">Null if there is no deck to choose.</param>
public abstract class PlayScheduledGame(GameID gameID, bool forcedStart, Func<bool, SelectDeck>? selectDeckGenerator = null)
    : PlayGameCommand(selectDeckGenerator)
{
    /// <summary>How long it may take until it is known here that the match begins by itself, in seconds.</summary>
    private const float patience = 10;

    private bool forcedStart = forcedStart;
    private bool matchRequested;

    /// <summary>Whether the player comes into any such match without doing anything more. No other call may lead them away from there.</summary>
    public static bool IsOnTheWay => CommandRegistry.IsRunning<PlayScheduledGame>()
        && CommandRegistry.GetRunningCommands().OfType<PlayScheduledGame>().Any(static game => game.DeckSelectionComplete);

    public GameID GameID => gameID;

    /// <summary>Whether there is nothing left to choose.</summary>
    public bool DeckSelectionComplete { get; private set; } = selectDeckGenerator is null;

    /// <summary>It can even be over by now.</summary>
    private bool isKnown => MatchmakingProvider.Find().Current?.GameID == gameID
        || (Finder.FindOrThrow<CurrentMatch>() is { GameState: not null } match && match.GameID == gameID);

    protected override GameModes GameMode => GameModes.Event;

    protected override bool CancelAllowed => false;

    protected override bool IsSyncGame => true;

    /// <summary>Whether the player comes into that match by this command, without doing anything more.</summary>
    public bool LeadsInto(GameID game) => DeckSelectionComplete && gameID == game;

    /// <summary>It can begin by itself while the player still chooses a deck.</summary>
    protected override IEnumerator execute()
    {
        var session = SessionProvider.Find();
        session.AddListener<TournamentV2GameForceStarting>(handleForcedStart);
        session.AddListener<MatchGameForceStarting>(handleForcedStart);

        try
        {
            foreach (var step in base.execute())
            {
                yield return step;
            }
        }
        finally
        {
            session.RemoveListener<TournamentV2GameForceStarting>(handleForcedStart);
            session.RemoveListener<MatchGameForceStarting>(handleForcedStart);
        }
    }

    protected override void preMatchQueueSceneLoad() => DeckSelectionComplete = true;

    protected override IFailable getMatchRequest(SelectDeck? selection)
    {
        matchRequested = true;
        return forcedStart ? new RequestlessMatchRequest(gameID) : getReadyRequest(selection);
    }

    protected abstract MatchRequest getReadyRequest(SelectDeck? selection);

    protected override IEnumerator? getPreMatchRequestCommand(bool isRetry) => forcedStart ? new While(() => !isKnown).InterruptAfter(patience) : null;

    private void handleForcedStart(IForcedStart message)
    {
        if (message.GameID != gameID)
        {
            Log.Warning($"Received a game force start message for a game other than the one we're queued for! Queued: {gameID}, Starting: {message.GameID}");
        }
        else if (!matchRequested)
        {
            forcedStart = true;
        }
    }
}
