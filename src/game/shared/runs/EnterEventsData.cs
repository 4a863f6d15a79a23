using vantrel.matchmaking;
using vantrel.rewards;
using vrk.core.collection;

namespace vantrel.runs;

/// <summary>What the player can win in a run that they are about to enter.</summary>
public sealed class EnterEventsData : VersionedDataComponent
{
    private QueueName queueType;
    private bool enteringEvent;

    /// <summary>The chests of whoever wins everything.</summary>
    public VersionedList<ChestRewardStates> ChestRewards { get; } = new();

    public VersionedList<RewardDefinition> NonChestRewards { get; } = new();

    public QueueName QueueType
    {
        get => queueType;
        set => change(ref queueType, value);
    }

    /// <summary>Whether the player has decided and is on the way.</summary>
    public bool EnteringEvent
    {
        get => enteringEvent;
        set => change(ref enteringEvent, value);
    }

    public override ulong Version => base.Version + ChestRewards.Version + NonChestRewards.Version;

    public override string ToString() => $"[EnterEventsData: QueueType={queueType}, EnteringEvent={enteringEvent}]";
}
