namespace vrk.core.collection;

/// <summary>An offer: anything that brings the player rewards, such as a message of the server.</summary>
public interface IHasRewards
{
    /// <summary>Null where the server sent none.</summary>
    IReadOnlyList<RewardDefinition>? Rewards { get; }
}
