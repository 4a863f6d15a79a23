using vantrel.cards;
using vantrel.data;
using vantrel.rewards;
using vrk.core.collection;

namespace vantrel.runs;

/// <summary>
/// How the player's run in one game mode stands, as the server tells. It lasts as long as the game, and so does its data object, whose line
/// of opponents follows every message: the home screen shows a run without opening it.
/// </summary>
public abstract class EventState : VersionedModel
{
    private readonly RoundListData rounds = new();

    protected EventState(GameModes mode)
    {
        Mode = mode;
        EventData = new DataComposition(rounds, AvatarData, new GameModeData(mode));
    }

    public enum EventStatus
    {
        /// <summary>There is no run.</summary>
        Initial = 0,

        /// <summary>The player picks cards.</summary>
        Drafting = 1,
        InProgress = 2,
        Won = 3,
        Lost = 4,

        /// <summary>Over, however it went.</summary>
        Complete = 5,
    }

    public GameModes Mode { get; }

    /// <summary>What screens show of the run.</summary>
    public DataComposition EventData { get; }

    /// <summary>The decks of the run.</summary>
    public EventAvatarData AvatarData { get; } = new();

    public RoundListData Rounds => rounds;

    public virtual EventStatus State
    {
        get;
        set => change(ref field, value);
    }

    /// <summary>Whether nothing is left but to take what the run has brought.</summary>
    public bool IsOver => State is EventStatus.Won or EventStatus.Lost or EventStatus.Complete;

    /// <summary>The same where it has brought nothing.</summary>
    public bool IsOverForNothing => IsOver && Rounds.GetCurrentChestRewards().Count + Rounds.GetCurrentNonChestRewards().Count == 0;

    /// <summary>How many losses end the run.</summary>
    public abstract int TotalLives { get; }

    /// <summary>The opponents as the server has told them last; null without a run.</summary>
    public virtual StatusData? Opponents => null;

    /// <summary>By the number of wins.</summary>
    public virtual IReadOnlyDictionary<int, ChestRewardStates[]> ChestRewards => RoundListData.NoChests;

    /// <inheritdoc cref="ChestRewards"/>
    public virtual IReadOnlyDictionary<int, RewardDefinition[]>? NonChestRewards => null;

    /// <summary>The numbers of the rounds against the greatest opponents.</summary>
    public virtual IReadOnlyList<int> BossRounds => [];

    /// <summary>The numbers of the rounds against those who are nearly as great.</summary>
    public virtual IReadOnlyList<int> MiniBossRounds => [];

    public abstract void AddListeners(SessionProvider session);

    public abstract void RemoveListeners(SessionProvider session);

    /// <summary>Forgets the run. Its line of opponents stays until there is another: players still see it until they know what it has brought.</summary>
    public abstract void Reset();

    /// <summary>Has the line of opponents say what is known now.</summary>
    public void ShowRounds()
    {
        rounds.Show(this);
        markDirty();
    }

    public override string ToString() => $"EventState({State})";
}
