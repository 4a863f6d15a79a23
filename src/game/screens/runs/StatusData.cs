using vantrel.campaigns.nodes;

namespace vantrel.runs;

/// <summary>The opponents of a run, as one kind of run tells them.</summary>
public abstract class StatusData
{
    /// <summary>In the order of the line, from 0. Whoever has won stands once more behind all others, for each win of theirs.</summary>
    public abstract IReadOnlyDictionary<int, OpponentDisplayData> OpponentStatuses { get; }

    /// <summary>Whether all were beaten at the first attempt.</summary>
    public bool WonAllRounds => OpponentStatuses.Values.All(static one => one is { Status: OpponentStatus.Complete, LossCount: 0 });

    /// <summary>Whether all were beaten, however often that took.</summary>
    public bool CompletedAllRounds => OpponentStatuses.Values.All(static one => one.Status is OpponentStatus.Complete or OpponentStatus.Lost);
}
