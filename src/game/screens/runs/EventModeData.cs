using vantrel.cards;
using vantrel.commands;
using vantrel.matchmaking;
using vantrel.rewards;
using vrk.core.collection;
using vrk.core.decks;

namespace vantrel.runs;

/// <summary>What a screen can do with the player's run, each kind of run in its own way.</summary>
/// <param name="state">Null for a mode without runs.</param>
public abstract class EventModeData(EventState? state) : DataComponent
{
    private Command? claim;
    private RunEnd? quitting;

    /// <summary>Whether the player has given up the run. If the server doesn't answer they can do so again.</summary>
    public bool PendingQuit => quitting is { IsUnanswered: false };

    /// <summary>Whether the player is about to see what the run has brought.</summary>
    public bool IsEnding => PendingQuit || claim is { Completed: false };

    /// <summary>Whether the player plays with a deck of their own.</summary>
    public virtual bool ShowDeckSelect => false;

    public IReadOnlyDictionary<int, ChestRewardStates[]> ChestRewards => state?.ChestRewards ?? RoundListData.NoChests;

    public IReadOnlyDictionary<int, RewardDefinition[]>? NonChestRewards => state?.NonChestRewards;

    /// <summary>Buys the way into a run and begins it; null where runs begin otherwise.</summary>
    public abstract Command? GetStartGameCommand(GameModes gameMode);

    public IReadOnlyList<int> GetBossRounds() => state?.BossRounds ?? [];

    public IReadOnlyList<int> GetMiniBossRounds() => state?.MiniBossRounds ?? [];

    public virtual int GetCost(EventButtonMode mode, QueueName queueType) => 0;

    public StatusData? GetEventStatus() => state?.Opponents;

    /// <param name="deck">Null for that of the run.</param>
    public abstract Command? GetRequestNextGameCommand(SerializableDeck? deck);

    /// <summary>Gives up the run, and nothing else.</summary>
    public abstract Command? ModeQuitCommand();

    /// <summary>Gives up the run, shows the player what they get for it, and leads them home.</summary>
    public void QuitMode()
    {
        if (ModeQuitCommand() is ErrorableRequest quit)
        {
            quitting = new RunEnd(quit, answerOf);
            CommandUtil.Execute(quitting);
        }
    }

    /// <summary>Gets the player what the run has brought, shows it to them, and leads them home.</summary>
    public void ClaimRewards()
    {
        if (claim is { Completed: false })
        {
            Log.Warning("The rewards of a run are being claimed already.");
        }
        else if (getClaimCommand() is { } request)
        {
            claim = new RunEnd(request, answerOf) { IsPlayedOut = true, HasWon = hasTriumphed(GetEventStatus()) };
            CommandUtil.Execute(claim);
        }
    }

    /// <summary>Null where nothing can be claimed.</summary>
    protected virtual ErrorableRequest? getClaimCommand() => null;

    /// <summary>The message that ended the run, with what it brought.</summary>
    protected virtual IHasRewards? answerOf(IFailable request) => null;

    /// <summary>Whether the player has reason to be happy with the game.</summary>
    protected virtual bool hasTriumphed(StatusData? opponents) => opponents?.CompletedAllRounds == true;
}
