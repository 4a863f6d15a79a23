namespace vantrel.server.rewards;

/// <summary>A message with which a client shows the player what they get.</summary>
internal abstract record Offer
{
    public abstract IReadOnlyList<Reward> Rewards { get; init; }
}
