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

    /// <summary>Decides their look: the best kind of chest that is new after a win against them, otherwise the best of all. Null if there are none.</summary>
    public ChestRewardStates? Upgrade { get; set; }

    /// <summary>The best chest that the player has more of after that win; null if it adds none.</summary>
    public ChestRewardStates? AddedChest { get; set; }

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
        $"{GetType().Name} - RoundNumber: {RoundNumber} - RoundState: {RoundState} - ShowInPreWinState: {ShowInPreWinState} "
        + $"- IsMiniBossRound: {IsMiniBossRound} - IsBossRound: {IsBossRound}";
}
