namespace vantrel.server.rewards;

/// <summary>A message with which a client shows the player what they get.</summary>
internal interface IOffer
{
    IReadOnlyList<Reward> Rewards { get; }
}
