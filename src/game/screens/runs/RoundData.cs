using vantrel.campaigns.nodes;
using vantrel.rewards;
using vrk.core.collection;

namespace vantrel.runs;

/// <summary>One opponent in the line of a run, and what it brings to end the run before them.</summary>
public sealed class RoundData : VersionedDataComponent
{
    public OpponentStatus RoundState
    {
        get;
        set => change(ref field, value);
    }

    /// <summary>They are beaten, and the player is about to see that.</summary>
    public bool ShowInPreWinState
    {
        get;
        set => change(ref field, value);
    }

    public VersionedList<ChestRewardStates> ChestRewards { get; } = new();

    public VersionedList<RewardDefinition> NonChestRewards { get; } = new();

    /// <summary>The best chest that it adds to beat them; null if that changes nothing.</summary>
    public ChestRewardStates? Upgrade { get; set; }

    /// <summary>As the server numbers it.</summary>
    public int RoundNumber { get; set; }

    /// <summary>Whether the player has beaten nobody after them.</summary>
    public bool LastWonRound { get; set; }

    public bool IsBossRound { get; set; }

    public bool IsMiniBossRound { get; set; }

    public int LossCount { get; set; }

    public bool IsLoss => RoundState == OpponentStatus.Lost;

    public override ulong Version => base.Version + ChestRewards.Version + NonChestRewards.Version;

    public override string ToString() =>
        $"{GetType().Name} - RoundNumber: {RoundNumber} - RoundState: {RoundState} - ShowInPreWinState: {ShowInPreWinState} - IsMiniBossRound: {IsMiniBossRound} - IsBossRound: {IsBossRound}";
}
