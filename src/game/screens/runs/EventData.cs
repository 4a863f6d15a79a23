/*
 * Passes what a run's screen wants on to an EventModeData made for the game mode of the bound
 * model. The run itself comes from GameModeProvider, and its type decides which subclass handles
 * it. The members here mostly forward, so the rules of each kind of run lie in those subclasses.
 */
using vantrel.cards;
using vantrel.data;
using vantrel.matchmaking;
using vantrel.runs.crucible;
using vantrel.runs.draft;
using vantrel.runs.forge;
using vantrel.runs.gauntlet;
using vrk.core.decks;

namespace vantrel.runs;

/// <summary>Does with a run what its screen wants, whichever kind of run that is.</summary>
public sealed class EventData : Subscriber<GameModeData>
{
    private EventModeData? eventModeData;
    private GameModes? shown;

    /// <summary>Whether the player has given up the run.</summary>
    public bool PendingQuit => EventModeData.PendingQuit;

    public GameModes GameMode => Model?.Mode ?? GameModes.None;

    public EventModeData EventModeData
    {
        get
        {
            // The kept object remembers a quit or a claim under way; making it anew on each access
            // would lose that. Only the first use or a change of mode replaces it.
            if (eventModeData is null || shown != GameMode)
            {
                (shown, eventModeData) = (GameMode, make(GameMode));
            }

            return eventModeData;
        }
    }

    public StatusData? GetEventStatus() => EventModeData.GetEventStatus();

    public int GetCost(EventButtonMode mode, QueueName queueType) => EventModeData.GetCost(mode, queueType);

    public Command? GetStartGameModeCommand(GameModes mode) => EventModeData.GetStartGameCommand(mode);

    public Command? GameQuitCommand() => EventModeData.ModeQuitCommand();

    /// <param name="deck">Null for that of the run.</param>
    public void StartNextGame(SerializableDeck? deck)
    {
        // Null means that no match can begin, as with UnMode, and nothing happens.
        if (EventModeData.GetRequestNextGameCommand(deck) is { } game)
        {
            CommandUtil.Execute(game);
        }
    }

    public void ClaimRewards() => EventModeData.ClaimRewards();

    /// <summary>Once for each time that the player comes to the screen.</summary>
    public void QuitGame()
    {
        // PendingQuit turns false again if the server leaves the request unanswered, so another
        // try then gets through.
        if (!PendingQuit)
        {
            EventModeData.QuitMode();
        }
    }

    /// <summary>
    /// Only the state's type counts. A null state, from a mode without runs, matches no type and
    /// ends at UnMode.
    /// </summary>
    private static EventModeData make(GameModes mode) => (mode, GameModeProvider.Find().GetStateForMode(mode)) switch
    {
        (_, GauntletEventState gauntlet) => new GauntletMode(gauntlet),
        (_, CrucibleEventState crucible) => new CrucibleMode(crucible),
        (_, DraftEventState draft) => new DraftMode(draft),
        (_, EventEventState tournament) => new TournamentMode(tournament),
        (_, DraftEvent forge) => new ForgeMode(forge),
        _ => new UnMode(),
    };
}
